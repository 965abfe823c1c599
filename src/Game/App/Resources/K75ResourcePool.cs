using System.Runtime.CompilerServices;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Lends what battles show of their entities: objects from the pools, with the components that drive them.</summary>
public sealed class K75ResourcePool : MonoSingleton<K75ResourcePool>
{
    /// <summary>
    /// The folders of characters, and of what their skills show. Every figure, effect and missile is a template there,
    /// without a layout of its own.
    /// </summary>
    public const string FigureFolder = "figures/", EffectFolder = "effects/";

    const int CharacterOrder = 100, EffectOrder = 950;

    // PERF: a battle takes several effects a second, for days; each pooled object keeps its record.
    readonly ConditionalWeakTable<Node, K75EntityResource> records = [];
    int uniqueId;

    public K75EntityResource? AcquireCharacter(string? path, string? prefabName) => AcquireEntity(K75EntityType.Character, path, prefabName);
    public K75EntityResource? AcquireProjectile(string? path, string? prefabName) => AcquireEntity(K75EntityType.Projectile, path, prefabName);
    public K75EntityResource? AcquireEffect(string? path, string? prefabName) => AcquireEntity(K75EntityType.Effect, path, prefabName);
    public K75EntityResource? AcquireSysBuff(string? path, string? prefabName) => AcquireEntity(K75EntityType.SysBuff, path, prefabName);

    /// <summary>The next number, from 1.</summary>
    public int AcquireUniqueId() => ++uniqueId;

    /// <summary>Gives an object back; the record is void from then on.</summary>
    public void ReleaseResource(K75EntityResource? res)
    {
        if (!(res?.obj).Exists()) return;
        if (!ResourceManager.Verify())
        {
            res.obj.Destroy();
            return;
        }
        ReleaseSpine(res);
        ResourceManager.Instant.RecallObject(res.obj);
    }

    /// <summary>Lets a character stand as it came from its template.</summary>
    public void ReleaseSpine(K75EntityResource res)
    {
        if (res.type != K75EntityType.Character || res.monoSpine?.GetSkeletonAnimation() is not { } figure) return;
        figure.Reset();
        (figure.Node.Position, figure.Node.Angle, figure.Node.Turn) = (Vec3.Zero, 0, 0);
    }

    protected override void OnCreated()
    {
        foreach (var name in Host.Figures.Names) Add<Figure, K75MonoSpine>(FigureFolder, name, figure => figure.FigureName = name);
        foreach (var name in Host.Effects.Names) Add<Particles, K75MonoEffect>(EffectFolder, name, effect => effect.Effect = name);
        foreach (var name in Host.Sprites.Names.Where(name => name.StartsWith("shot-", StringComparison.Ordinal))) Add<UISprite, K75MonoEffect>(EffectFolder, name, missile =>
        {
            missile.SpriteName = name;
            missile.MakePixelPerfect();
        });
    }

    void Add<TPicture, TDriver>(string folder, string name, Action<TPicture> show) where TPicture : Component, new() where TDriver : Component, new() =>
        Host.Layouts.Register($"{folder}{name}.prefab", parent =>
        {
            var node = new Node(name, parent);
            show(node.Add<TPicture>());
            node.Add<TDriver>();
            return node;
        });

    /// <summary>None without a path or a name. Without such a template the record has no object.</summary>
    K75EntityResource? AcquireEntity(K75EntityType type, string? path, string? prefabName)
    {
        if (string.IsNullOrEmpty(path) || string.IsNullOrEmpty(prefabName)) return null;
        var dot = prefabName.IndexOf('.');
        var name = dot < 0 ? prefabName : prefabName[..dot];
        var obj = ResourceManager.Instant.PopObject(path, name);
        if (obj == null) return new() { prefabName = name, type = type, uniqueId = AcquireUniqueId() };
        if (!records.TryGetValue(obj, out var resource)) records.Add(obj, resource = Describe(name, obj));
        resource.type = type;
        resource.monoSpine?.SetSortingOrder(CharacterOrder);
        if (resource.spriteRenderer != null) resource.spriteRenderer.SortingOrder = EffectOrder;
        if (type == K75EntityType.SysBuff) obj.GetOrAdd<K75BoneAnimationHight>();
        return resource;
    }

    K75EntityResource Describe(string name, Node obj)
    {
        var view = obj.Children[0];
        return new()
        {
            prefabName = name,
            uniqueId = AcquireUniqueId(),
            obj = obj,
            anim = view.Get<StateAnimator>(),
            spriteRenderer = view.Get<UISprite>(),
            tex = view.Get<UITexture>(),
            monoSpine = view.Get<K75MonoSpine>(),
            monoProjectile = view.Get<K75MonoProjectile>(),
            monoEffect = view.Get<K75MonoEffect>(),
        };
    }
}
