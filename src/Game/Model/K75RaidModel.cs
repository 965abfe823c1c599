namespace Hourgate.Game;

/// <summary>The raids of the player's guild.</summary>
public sealed class K75RaidModel : K75Model
{
    public enum RankingCurrentResultType { InProgress = -1, Lose, Win }

    /// <summary>What the guild's upgrades multiply attack, hit points and critical damage with.</summary>
    public readonly float[] UpgradeMultipliers = [1, 1, 1];

    /// <summary>Whether the guild fights a boss at present.</summary>
    public bool IsRaidOpen;

    /// <summary>The rarity of the open raid, or of the last one.</summary>
    public RaidRarityType CurrentActiveRaidTypeIndex;

    /// <summary>The hero's level from which on he may fight in it.</summary>
    public int HeroLevelLimit => CRaidInfo_Manager.Instance.GetInfo((int)CurrentActiveRaidTypeIndex + 1)?.HeroLevelLimit ?? 0;

    public void RaidStatus(rs_guildraid_stat answer) => NotYet(answer);
    public void RaidOpen(rs_guildraid_open answer) => NotYet(answer);
    public void RaidRanking(rs_guildraid_ranking answer) => NotYet(answer);
    public void RaidBossHP(rs_guildraid_bosshp answer) => NotYet(answer);
    public void RaidClose(rs_guildraid_closeraid answer) => NotYet(answer);
    public void Net_rs_guildraid_tickettimer(rs_guildraid_tickettimer answer) => NotYet(answer);
    public void RaidBuyTicket(rs_guildraid_buyticket answer) => NotYet(answer);
    public void RaidMyDeckInfo(rs_guildraid_mydeckinfo answer) => NotYet(answer);
    public void RaidStartBattle(rs_guildraid_startbattle answer) => NotYet(answer);
    public void RaidDamage(rs_guildraid_damage answer) => NotYet(answer);
    public void RaidEnchant(rs_guildraid_enchant answer) => NotYet(answer);
    public void RaidEnchantGauge(rs_guildraid_addenchantgauge answer) => NotYet(answer);
    public void RaidEndBattle(rs_guildraid_endbattle answer) => NotYet(answer);
}
