using Hourgate.Engine;

namespace Hourgate.Game;

// The minute that the player fights. The scene of the battle tells when it begins, goes on and ends.
public sealed partial class K75RaidModel
{
    const float LongestBattle = 60, DamageReportTime = 3;

    long monsterSerialId = 30_000_000;
    readonly Queue<BigDecimal> unanswered = []; // reports that may still be lost
    BigDecimal currentDamageDealt = BigDecimal.ZERO; // since the last report
    float sinceDamageReport;
    bool isEnding; // the server knows it, or will

    /// <summary>The boss of the battle, as strong as he was; of the last one, if none is fought.</summary>
    public BS_BASE_RAID_LEVEL_INFO? Fought { get; private set; }

    /// <summary>Seconds that the battle may last.</summary>
    public float BattleTime { get; private set; }

    /// <summary>The knights who have entered.</summary>
    public IReadOnlyList<long> KnightsSerials { get; private set; } = [];

    /// <summary>What each of them has done, and the god.</summary>
    public KnightFeats Feats { get; } = new(countsGods: true);

    /// <summary>What a battle pays that hasn't brought the boss down; none until the server has told.</summary>
    public RaidReward? RaidLoseReward { get; private set; }

    /// <summary>Whose god comes along.</summary>
    public CharacterArea SelectGod = CharacterArea.HUMAN;

    /// <summary>None if the player has no god of that people.</summary>
    public K75CharacterData? CurrGodCharData => Characters.FindGodFromArea(SelectGod);
    public GodSkills GodSkills { get; } = new();

    /// <summary>The god has come, or is gone.</summary>
    public readonly Handlers<bool> raid_god_transformation_status = new();

    /// <summary>A skill of the god's has been used, and rests for some seconds.</summary>
    public readonly Handlers<int, float> raid_use_god_special_skill = new();

    /// <summary>The boss, or one of those whom he calls, as strong as the open raid makes them; none if no table knows him.</summary>
    public K75CharacterData? AllocateLevelMonster(int character)
    {
        var monster = CurrentRaid.Allocate(character);
        monster?.serialId = monsterSerialId++;
        return monster;
    }

    /// <summary>Chooses those of the deck whom the raid lets in. The game's battle is a raid by now.</summary>
    public void AllocateKnights()
    {
        Characters.SetRaidPartyList(Deck.Select(knight => knight.serialId), CurrentRaid.BannedArea.Contains);
        KnightsSerials = [.. Characters.ActiveParty];
    }

    /// <summary>A battle begins: nothing is done yet, and nothing used up.</summary>
    public void AssignGodSkill()
    {
        GodSkills.Reset();
        Feats.Begin(listsParty: false);
    }

    public IReadOnlyList<int> GetValidGodSpecialSkill() => GodSkills.GetValidGodSpecialSkill(CurrGodCharData);

    /// <summary>Lets the battle go on.</summary>
    public void UpdateBattle(float elapsed)
    {
        if (isEnding) return;
        GodSkills.Update(elapsed);
        sinceDamageReport += elapsed;
        sinceGaugeReport += elapsed;
        // Without a line it all waits for the next.
        if (!IsOnline) return;
        if (sinceDamageReport > DamageReportTime) SendDamageAmount();
        if (sinceGaugeReport > GaugeReportTime) SendUpgradePointHitAmount();
    }

    /// <summary>The battle is over, for whatever reason. The answer says what it has brought.</summary>
    /// <param name="hasFallen">Whether the boss has.</param>
    public void EndBattle(bool hasFallen = false)
    {
        if (isEnding) return;
        isEnding = true;
        // Poison has helped, which isn't counted.
        if (hasFallen) currentDamageDealt += CurrentRaid.CurrentHP;
        SendDamageAmount();
        Session.On_rq_guildraid_endbattle();
    }

    public void ProcGodTransformation(bool isHere) => raid_god_transformation_status.Call(this, isHere);

    public void UseGodSpecialSkill(int index)
    {
        if (GodSkills.UseGodSpecialSkill(CurrGodCharData, index) is { } seconds) raid_use_god_special_skill.Call(this, index, seconds);
    }

    public void RaidStartBattle(rs_guildraid_startbattle answer)
    {
        (isEnding, Fought, RaidLoseReward) = (false, CurrentRaid.LevelTable, null);
        (currentDamageDealt, sinceDamageReport, sinceGaugeReport) = (BigDecimal.ZERO, 0, 0);
        unanswered.Clear();
        RaidTicketCount--;
        SetBossHP(answer.curbosshp, answer.maxbosshp);
        SetUpgrades(answer);
        BattleTime = (float)Math.Min(LongestBattle, CurrentRaid.RemainingOpenTime);
        Tell.RaidStart.Call(this);
        // Whoever has gone elsewhere meanwhile keeps what he has paid, and only the server knows how many tickets that makes.
        if (!Journey.IsRaidBattle) Session.On_rq_guildraid_tickettimer();
    }

    public void RaidDamage(rs_guildraid_damage answer)
    {
        SetBossHP(answer.curbosshp - currentDamageDealt.ToDoubleNoScale(), answer.maxbosshp);
        Tell.RaidDamage.Call(this);
    }

    public void RaidEndBattle(rs_guildraid_endbattle answer)
    {
        RaidLoseReward = new(RaidRewardType.Currency, CurrencyType.PT_GUILD_COIN, answer.rewardguildcoin, "guild-coin");
        RaidResult(answer.iswin == 1);
    }

    void RaidResult(bool isWon)
    {
        isEnding = true;
        if (isWon && CurrentRaid.LevelTable == Fought) CurrentRaid.CurrentHP = BigDecimal.ZERO; // the next boss is whole
        Tell.RaidEnd.Call(this, isWon);
        if (unreportedBlows > 0) SendUpgradePointHitAmount();
    }

    void SendDamageAmount()
    {
        Session.On_rq_guildraid_damage(currentDamageDealt, sinceDamageReport);
        unanswered.Enqueue(currentDamageDealt);
        (currentDamageDealt, sinceDamageReport) = (BigDecimal.ZERO, 0);
    }

    void CountBlow(DamageAction action)
    {
        if (isEnding || !Journey.IsRaidBattle || action.Source is not K75Character { CharAttr.myChar: true }) return;
        CountForUpgrade();
        // Also what strikes those whom the boss has called.
        currentDamageDealt += action.Damage;
        if (CurrentRaid.CurrentHP <= 0) return;
        CurrentRaid.CurrentHP = CurrentRaid.CurrentHP > action.Damage ? CurrentRaid.CurrentHP - action.Damage : BigDecimal.ZERO;
        // He stands until the server says that he falls.
        if (CurrentRaid.CurrentHP <= 0 && IsOnline) SendDamageAmount();
    }
}
