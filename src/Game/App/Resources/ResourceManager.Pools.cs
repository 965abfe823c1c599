using Hourgate.Engine;

namespace Hourgate.Game;

// Pools of copies, one for each template name. A pooled object is a node with the copy below it; its name is that
// of the pool, with "&" for "/", which would look like a path.
public sealed partial class ResourceManager
{
    const int PooledLayer = 16;

    readonly Dictionary<string, Stack<Node>> mObjectPoolDic = [];

    /// <summary>Adds copies to a pool; without such a template there is no pool.</summary>
    public void PushObject(string resPath, string prefabName, int size)
    {
        if (FindTemplate($"{resPath}{prefabName}.prefab") is not { } template) return;
        if (!mObjectPoolDic.TryGetValue(prefabName, out var pool)) mObjectPoolDic[prefabName] = pool = new(Math.Max(size, 0));
        for (; size > 0; size--)
        {
            var pooled = new Node(prefabName.Replace('/', '&'), objRecallParent);
            pooled.SetActive(false);
            var copy = template.Build(pooled);
            (copy.Position, copy.Angle) = (Vec3.Zero, 0);
            pool.Push(pooled);
        }
    }

    /// <summary>
    /// Takes an object out of its pool, which makes another if it is empty. It then belongs to the caller, and to the
    /// scene until it gets a parent. None if there is no such template.
    /// </summary>
    public Node? PopObject(string resPath, string prefabName, bool active = true)
    {
        if (mObjectPoolDic.GetValueOrDefault(prefabName) is not { Count: > 0 }) PushObject(resPath, prefabName, 1);
        if (mObjectPoolDic.GetValueOrDefault(prefabName) is not { } pool || !pool.TryPop(out var pooled)) return null;
        pooled.SetParent(Host.SceneRoot, keepWorld: false);
        pooled.SetActive(active);
        return pooled;
    }

    /// <summary>Gives an object back. One without a pool, such as one from before the last clearing, is destroyed.</summary>
    public void RecallObject(Node? gameObj)
    {
        // Given back twice it would be handed out to two at once.
        if (!gameObj.Exists() || gameObj.Parent == objRecallParent) return;
        gameObj.SetActive(false);
        if (!mObjectPoolDic.TryGetValue(gameObj.Name.Replace('&', '/'), out var pool))
        {
            gameObj.Destroy();
            return;
        }
        gameObj.SetParent(objRecallParent, keepWorld: false);
        (gameObj.Position, gameObj.Scale, gameObj.Angle, gameObj.Turn) = (Vec3.Zero, Vec3.One, 0, 0);
        SetLayer(gameObj);
        pool.Push(gameObj);

        static void SetLayer(Node node)
        {
            node.Layer = PooledLayer;
            for (var i = 0; i < node.Children.Count; i++) SetLayer(node.Children[i]);
        }
    }

    /// <summary>Empties all pools, as at the end of a battle.</summary>
    public void ObjectPoolDicClear()
    {
        objRecallParent.DestroyChildren();
        mObjectPoolDic.Clear();
    }
}
