using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// What shows a battle entity: a pooled object, and those of the components below that its template has. The entity
/// borrows it from <see cref="K75ResourcePool"/>.
/// </summary>
public sealed class K75EntityResource
{
    public string prefabName = "";
    public K75EntityType type;
    public int uniqueId;
    public Node? obj;
    public StateAnimator? anim;
    public UISprite? spriteRenderer;
    public UITexture? tex;
    public K75MonoSpine? monoSpine;
    public K75MonoProjectile? monoProjectile;
    public K75MonoEffect? monoEffect;
}
