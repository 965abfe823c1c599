namespace Hourgate.Game;

// What equipment and artifacts are worth.
public static partial class K75Formula
{
    public static double Formula_EquipmentEquipEffectValue(Equipment item) => EquipEffectValue(item);
    public static double Formula_EquipmentOwnEffectValue(Equipment item, bool nextRarityValue = false) => OwnEffectValue(item, nextRarityValue);
    public static double Formula_ArtifactEquipEffectValue(Artifact item) => EquipEffectValue(item);
    public static double Formula_ArtifactOwnEffectValue(Artifact item, bool nextRarityValue = false) => OwnEffectValue(item, nextRarityValue);

    /// <summary>The effect while worn, in percent. An item without a level is raised to level 1.</summary>
    internal static double EquipEffectValue(UpgradableItem item)
    {
        if (item.Level < 1) item.Level = 1;
        // In single precision, as the server counts.
        return item.EquipEffectData?.SysType is SysEffectType.INCREASE_ATTACK_ABLITY or SysEffectType.INCREASE_PHYSICAL_ATTACK_ABLITY
            or SysEffectType.INCREASE_MAGICAL_ATTACK_ABLITY or SysEffectType.INCREASE_STAMINA
            ? item.EquipEffectBaseAmount * MathF.Pow(item.EquipEffectLevelupAmount, item.Level - 1)
            : item.EquipEffectBaseAmount + item.EquipEffectLevelupAmount * (item.Level - 1);
    }

    /// <summary>The effect for owning it, in percent, now or after the next promotion.</summary>
    internal static double OwnEffectValue(UpgradableItem item, bool nextRarityValue = false)
    {
        var promotions = nextRarityValue ? item.Rarity : item.Rarity - 1;
        return item.OwnEffectBaseAmount + item.OwnEffectBaseAmount * (item.PromotionEffectPercent / 100f) * promotions;
    }

    /// <summary>Adds what items do: all for being owned, some for being worn, and more where they belong together.</summary>
    public static void AddItemEffects(K75SysEffect sum, IEnumerable<UpgradableItem> owned, IReadOnlyList<UpgradableItem> worn)
    {
        foreach (var item in owned) sum.AddValue(item.OwnEffectData, OwnEffectValue(item));
        foreach (var item in worn) sum.AddValue(item.EquipEffectData, EquipEffectValue(item));
        foreach (var parts in worn.GroupBy(item => item.SetEffects))
        {
            if (parts.Key is not { } set) continue;
            var steps = parts.First().SetSteps;
            for (var i = 0; i < steps.Length && parts.Count() >= steps[i]; i++) sum.AddValue(CSysEffect_Manager.Instance.GetInfo(set.Effects[i]), set.Values[i]);
        }
    }

    /// <summary>What a reset gives back: half of what the levels have cost.</summary>
    /// <param name="price">Of the level after a given one.</param>
    public static double ResetRefund(int level, Func<int, double> price) => Enumerable.Range(1, Math.Max(0, level - 1)).Sum(price) / 2;
}
