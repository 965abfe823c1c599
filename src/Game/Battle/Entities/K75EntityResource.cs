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
    public UISprite? spriteRenderer;
    public K75MonoSpine? monoSpine;
    public K75MonoEffect? monoEffect;

    public void SetSortingOrder(int order)
    {
        if (monoEffect != null) monoEffect.SetSortingOrder(order);
        else if (monoSpine != null) monoSpine.SetSortingOrder(order);
        else if (spriteRenderer != null) spriteRenderer.SortingOrder = order;
    }

    /// <summary>
    /// Keeps step with the battle. Figures get their own speed with each animation, so they are only held and let go; each
    /// frame anew, as one that was hidden meanwhile moves again.
    /// </summary>
    internal void SetSpeed(float speed)
    {
        monoEffect?.SetTimeScale(speed);
        if (speed == 0) monoSpine?.Hold();
        else monoSpine?.LetGo();
    }
}
