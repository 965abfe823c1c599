namespace Hourgate.Game;

/// <summary>The dances that the hero has learnt.</summary>
public sealed class K75HeroDanceModel : K75Model
{
    public void Net_rs_accumulation_info(rs_accumulation_info answer) => NotYet(answer);
    public void UpdateUnlockInfo(HeroDanceUnlockType type, int reached) => NotYet();
    public void UpdateUnlockInfoForGuild(bool isInGuild, int guildLevel) => NotYet();

    /// <summary>Knights teach some: certain ones by being there, the others by their promotions and awakenings.</summary>
    public void UpdateUnlockInfoForKnightPromoLevel() => NotYet();

    /// <summary>What the dance in progress multiplies an effect with. So far the hero can't begin one.</summary>
    public double GetSysRatioDanceBuff(SysEffectType type) => 1;

    /// <summary>Asks how far the player is with duels and dungeons, each of which teaches a dance.</summary>
    public void RequestQuestInfo() => NetworkSession.Instant.On_rq_quest_list(-1);
}
