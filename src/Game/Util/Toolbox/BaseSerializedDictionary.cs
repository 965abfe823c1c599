using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A component with maps. A layout can't write them, so it sets their keys and values as two lists.</summary>
public abstract class BaseSerializedDictionary : Component
{
    protected override void OnCreated() => OnAfterDeserialize();

    /// <summary>Makes the maps from what the layout has set.</summary>
    protected abstract void OnAfterDeserialize();

    /// <summary>Empty if the lists don't match; of equal keys the first counts.</summary>
    protected static Dictionary<TKey, TValue> OnAfterDeserialize<TKey, TValue>(IReadOnlyList<TKey> keys, IReadOnlyList<TValue> values) where TKey : notnull
    {
        var map = new Dictionary<TKey, TValue>();
        if (keys.Count != values.Count) return map;
        for (var i = 0; i < keys.Count; i++) map.TryAdd(keys[i], values[i]);
        return map;
    }
}
