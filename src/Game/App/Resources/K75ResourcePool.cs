using System.Runtime.CompilerServices;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Lends what battles show of their entities: objects from the pools, with the components that drive them.</summary>
public sealed class K75ResourcePool : MonoSingleton<K75ResourcePool>
{
    /// <summary>
    /// The folders of characters, and of what their skills show. Every figure and every effect is a template there; few
    /// have a layout of their own.
    /// </summary>
    public const string FigureFolder = "figures/", EffectFolder = "effects/";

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
        foreach (var name in Host.Figures.Names) AddFigure(FigureFolder, name);
        foreach (var name in Host.Effects.Names) AddEffect(name);
    }

    /// <summary>Blows leave their marks here and there, or those of a flurry would lie in one place.</summary>
    static readonly Vec2 hitArea = new(50, 60);

    /// <summary>What breaks out of the ground does so under giants, too: its middle is so high above it.</summary>
    const float BurstHeight = 78;

    /// <summary>What is cast shows on its caster, what hits on whom it hits, and the greatest over the whole field.</summary>
    static K75MonoEffect Describe(string name, Effect effect) => new()
    {
        lifeTime = Math.Min(effect.Length, 5),
        showPosition = name.StartsWith("burst-", StringComparison.Ordinal) ? K75MonoEffect.ShowPosition.Bottom : K75MonoEffect.ShowPosition.Center,
        showOffset = name.StartsWith("burst-", StringComparison.Ordinal) ? new(0, BurstHeight) : Vec2.Zero,
        showTarget = name.StartsWith("cast-", StringComparison.Ordinal) ? K75MonoEffect.ShowTarget.Source : K75MonoEffect.ShowTarget.Target,
        showRandomArea = name.StartsWith("hit-", StringComparison.Ordinal) ? hitArea : Vec2.Zero,
        orderLayerType = name.StartsWith("special-", StringComparison.Ordinal) ? K75MonoEffect.OrderLayer.Top : K75MonoEffect.OrderLayer.TargetPlus,
    };

    void AddFigure(string folder, string name) => Add($"{folder}{name}.prefab", parent =>
    {
        var node = new Node(name, parent);
        node.Add<Figure>().FigureName = name;
        node.Add<K75MonoSpine>();
        return node;
    });

    void AddEffect(string name) => Add($"{EffectFolder}{name}.prefab", parent =>
    {
        var node = new Node(name, parent);
        node.Add<Particles>().Effect = name;
        node.Add(Describe(name, Host.Effects.Find(name)!));
        return node;
    });

    /// <summary>A layout of the same name comes first.</summary>
    void Add(string path, Func<Node?, Node> build)
    {
        if (!Host.Layouts.Has(path)) Host.Layouts.Register(path, build);
    }

    /// <summary>None without a path or a name. Without such a template the record has no object.</summary>
    K75EntityResource? AcquireEntity(K75EntityType type, string? path, string? prefabName)
    {
        if (string.IsNullOrEmpty(path) || string.IsNullOrEmpty(prefabName)) return null;
        var dot = prefabName.IndexOf('.');
        var name = dot < 0 ? prefabName : prefabName[..dot];
        // A fighter without a figure still fights: a plain box keeps his time.
        if (type == K75EntityType.Character && !Host.Layouts.Has($"{path}{name}.prefab")) AddFigure(path, name);
        var obj = ResourceManager.Instant.PopObject(path, name);
        if (obj == null) return new() { prefabName = name, type = type, uniqueId = AcquireUniqueId() };
        if (!records.TryGetValue(obj, out var resource)) records.Add(obj, resource = Describe(name, obj));
        resource.type = type;
        resource.monoSpine?.SetSortingOrder(GameRenderLayer.K75CharLOrder);
        if (resource.spriteRenderer != null) resource.spriteRenderer.SortingOrder = GameRenderLayer.K75ProjectileLOrder;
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
            spriteRenderer = view.Get<UISprite>(),
            monoSpine = view.Get<K75MonoSpine>(),
            monoEffect = view.Get<K75MonoEffect>(),
        };
    }
}
