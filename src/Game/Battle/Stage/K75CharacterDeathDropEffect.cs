using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The gold of the fallen. It leaps out of them as coins, and each pays when it reaches the purse, or at once if anything
/// ends its way early.
/// </summary>
public sealed class K75CharacterDeathDropEffect : Listener
{
    /// <summary>By so much of itself a coin grows with each stage, and with each number of a dungeon's floor.</summary>
    const double StageGrowth = 0.0002, FloorGrowth = 0.001;

    readonly List<K75CharacterDrop> coins = [];
    readonly Stack<K75CharacterDrop> free = [];

    /// <summary>Where coins fly: the purse that shows, else where one will be.</summary>
    UserMoneyPosition? Purse => ReferenceManager.Instant.MoneyPosition.OrNone() ?? Node.GetAbove<UserMoneyPosition>();

    /// <summary>Lets 3 to 5 coins, or diamonds, leap up below another node and fly to the purse. They are only seen: who shows them has paid.</summary>
    public void PlayTrainingPointEffect(Vec3 from, Node parent, bool diamonds = false)
    {
        var count = Host.Random.Next(3, 6);
        for (var i = 0; i < count; i++) Throw(from, parent, count, BigDecimal.ZERO, 0, diamonds);
    }

    /// <summary>Ends those that are only seen, as the screen below which they fly hides.</summary>
    public void ForceTrainingPointSum() => PayAll(worthless: true);

    protected override void OnCreated()
    {
        var (hub, reference) = (K75UIActionManager.Instant, ReferenceManager.Instant);
        Events.Add(hub.die_action, OnCharacterDeath);
        Events.Add(hub.main_battle_in, _ => PayAll(worthless: false));
        Events.Add(hub.character_skill_mainstage_skip, (_, stages) => OnStageSkipAddGold(stages));
        Events.Add(hub.premium_skill_mainstage_skip, _ => OnStageSkipAddGold(1));
        Events.Add(reference.ResetDropValue, ResetAllDropValues);
        Events.Add(reference.PayDropValue, () => PayAll());
    }

    protected override void OnDisabled() => PayAll();

    protected override void OnFrame()
    {
        if (coins.Count == 0) return;
        var elapsed = Journey.MainBattlePause ? 0 : Host.Clock.Delta * Journey.GetFinalGameSpeedDefaultWeightValue();
        if (elapsed == 0) return;
        var gold = BigDecimal.ZERO;
        for (var i = coins.Count - 1; i >= 0; i--)
            // One below a screen may have gone with it.
            if (!coins[i].Exists() || coins[i].Advance(elapsed)) gold += End(i);
        Earn(gold);
    }

    void OnCharacterDeath(K75Entity entity)
    {
        if (Journey.BattleType != K75BattleType.MainBattle || entity is not K75Character { CharAttr.myChar: false } fallen) return;
        foreach (var coin in coins)
            if (coin.Source == entity.UniqueId) return;
        var (gold, count) = GoldOfKill(Journey);
        for (var i = 0; i < count; i++) Throw(fallen.Ground, Node, count, gold, entity.UniqueId);
    }

    /// <summary>Nobody was killed for it, so there is nothing to see.</summary>
    void OnStageSkipAddGold(int stages)
    {
        if (Journey.MainBattleType != K75BattleType.MainBattle || CStageInfo_Manager.Instance.GetInfo(Journey.PlayStage) is not { } stage) return;
        Earn(GoldOfSkipped(stage, stages));
    }

    /// <summary>Gold of a life that is over is worth nothing in the next one.</summary>
    void ResetAllDropValues()
    {
        foreach (var coin in coins) coin.Gold = BigDecimal.ZERO;
    }

    /// <summary>What each coin brings, at least 1, and how many there are.</summary>
    (BigDecimal Gold, int Count) GoldOfKill(K75GameModel game)
    {
        var (gold, least, most) = game.MainBattleType switch
        {
            K75BattleType.MainBattle when CStageInfo_Manager.Instance.GetInfo(game.PlayStage) is { } stage =>
                (GoldOfCoin(stage), stage.GoldAmountDropMin, stage.GoldAmountDropMax),
            K75BattleType.DungeonBattle when CDungeonFloorData_Manager.Instance.GetInfo(game.PlayDungeonStage) is { } floor =>
                (GoldOfCoin(floor), floor.GoldAmountDropMin, floor.GoldAmountDropMax),
            K75BattleType.PvPBattle => (BigDecimal.ONE, 2, 5),
            _ => (BigDecimal.ONE, 3, 3),
        };
        return (gold < 1 ? BigDecimal.ONE : gold, Host.Random.Next(least, Math.Max(least, most) + 1));
    }

    /// <summary>What a coin is worth that a monster of the road leaves.</summary>
    public static BigDecimal GoldOfCoin(BS_BASE_STAGE_INFO stage) => GoldOfCoin(stage.GoldDrop, stage.Index * StageGrowth);

    /// <summary>What a leap from a stage pays for those that it leaves out.</summary>
    public static BigDecimal GoldOfSkipped(BS_BASE_STAGE_INFO stage, int stages) => GoldOfCoin(stage) * K75PAM.Instant.StageSkipGoldEarnMonsterCount * Math.Max(1, stages);

    /// <summary>What a coin is worth that somebody on a dungeon's floor leaves.</summary>
    internal static BigDecimal GoldOfCoin(BS_BASE_DUNGEON_FLOOR_DATA floor) => GoldOfCoin(floor.GoldDrop, floor.Index * FloorGrowth);

    /// <summary>A share of what the estates earn.</summary>
    static BigDecimal GoldOfCoin(int drop, double growth)
    {
        const SysEffectType bonus = SysEffectType.INCREASE_MONSTER_GOLD_AMOUNT;
        var boost = K75ShopUtil.GetRateParTenThousandSupporterPackData(bonus) * Models.mlHeroDance.GetSysRatioDanceBuff(bonus);
        return Estates.totalincGold / Math.Max(1, K75PAM.Instant.GoldDropDivideEarnAmountBy) * drop * (1 + growth) * Math.Max(1, boost);
    }

    void Throw(Vec3 from, Node parent, int count, BigDecimal gold, int source, bool diamond = false)
    {
        if (!free.TryPop(out var coin) || !coin.Exists()) coin = new Node("Coin", parent).Add<K75CharacterDrop>();
        else coin.Node.SetParent(parent, keepWorld: false);
        coins.Add(coin);
        coin.SetPosition(from, count, gold, source, diamond ? "diamond" : "coin", diamond ? Purse?.DiamondTransform : Purse?.GoldTransform);
    }

    /// <param name="worthless">Only those that are merely seen, or only the others.</param>
    void PayAll(bool? worthless = null)
    {
        var gold = BigDecimal.ZERO;
        for (var i = coins.Count - 1; i >= 0; i--)
            if (worthless == null || worthless == (coins[i].Source == 0)) gold += End(i);
        Earn(gold);
    }

    /// <summary>Answers what it brings. That is paid once the list is in order: whoever hears of the gold may end all flights.</summary>
    BigDecimal End(int index)
    {
        var coin = coins[index];
        coins.RemoveAt(index);
        if (coin.Exists())
        {
            coin.Node.SetActive(false);
            free.Push(coin);
        }
        return coin.Gold;
    }

    static void Earn(BigDecimal gold)
    {
        // At the end of the game the purse may be gone first; it has been reported by then.
        if (gold > 0 && K75ModelManager.Verify()) Money.EarnGold(gold, characterUpdateCheck: false);
    }
}
