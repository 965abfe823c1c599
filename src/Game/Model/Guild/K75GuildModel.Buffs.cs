/*
 * Keeps the levels of the guild's buffs and the wait between two payouts of guild coins, both as
 * the server reports them. The buff records are built from the game's tables when first asked for,
 * one for each group, and afterwards only their current level changes. Whenever levels change, the
 * stats of the active party are worked out anew before listeners are told. The wait runs down by
 * itself, and UpdateGuildCoinCooldown has to be called repeatedly to notice its end.
 */
namespace Hourgate.Game;

// What the guild has learnt, and the coins that it hands out.
public sealed partial class K75GuildModel
{
    /// <summary>By group.</summary>
    public IReadOnlyDictionary<long, GuildBuffData> DicGuildBuffData => field ??= LoadGuildBuffData();

    public bool GuildCoinEnabled { get; private set; } = true;
    public double GuildCoinRemainingCooldownTime => nextCoins.Left;
    public int GuildCoinReceivedAmount { get; private set; }

    Deadline nextCoins;

    public void GuildBuffList(rs_guild_buff_list answer)
    {
        // Group and level belong together by index, so the lists are checked before any level is
        // set.
        if (!Fits(answer, answer.buff_group, answer.buff_group_level)) return;
        for (var i = 0; i < answer.buff_group.Count; i++) SetLevel(answer.buff_group[i], answer.buff_group_level[i]);
        Characters.UpdateActivePartyStats();
        Tell.GuildBuffListLoad.Call(this);
    }

    public void GuildBuffLevelUp(rs_guild_buff_levelup answer)
    {
        if (Failed(answer, answer.result)) return;
        SetLevel(answer.buff_group, answer.buff_group_level);
        Characters.UpdateActivePartyStats();
        MyGuild?.BuffRebirthPoint = answer.guildBuffPoint;
        Tell.GuildBuffLevelUp.Call(this, answer.buff_group);
    }

    public void GuildBuffReset(rs_guild_buff_reset answer)
    {
        if (Failed(answer, answer.result)) return;
        // This also renews the party's stats, so no second call is needed here.
        ForgetBuffs();
        MyGuild?.BuffRebirthPoint = answer.guildBuffPoint;
        Tell.GuildBuffReset.Call(this);
    }

    public void GuildCoinCooltime(rs_guildcoin_cooltime answer)
    {
        SetCooldown(answer.remaintime);
        Tell.GuildCoinCooltime.Call(this);
    }

    public void GuildCoinReceive(rs_guildcoin_receive answer)
    {
        if (Failed(answer, answer.result)) return;
        GuildCoinReceivedAmount = answer.receiveamount;
        SetCooldown(answer.remaintime);
        Tell.GuildCoinReceive.Call(this);
    }

    void UpdateGuildCoinCooldown()
    {
        // Once coins are enabled this returns at once, so the end of a wait is announced a single
        // time.
        if (GuildCoinEnabled || GuildCoinRemainingCooldownTime > 0) return;
        SetCooldown(0);
        Tell.GuildCoinCooltimeFinished.Call(this);
    }

    /// <summary>
    /// With 0 seconds coins are enabled at once; with 1 they are disabled until the wait is noticed
    /// to be over.
    /// </summary>
    void SetCooldown(int seconds) => (GuildCoinEnabled, nextCoins.Left) = (seconds < 1, seconds);

    void ForgetBuffs()
    {
        foreach (var buff in DicGuildBuffData.Values) buff.CurrentLevel = 1;
        Characters.UpdateActivePartyStats();
    }

    /// <summary>
    /// A group that the tables don't have is passed over.
    /// </summary>
    void SetLevel(int group, int level) => DicGuildBuffData.GetValueOrDefault(group)?.CurrentLevel = level;

    static Dictionary<long, GuildBuffData> LoadGuildBuffData()
    {
        var buffs = new Dictionary<long, GuildBuffData>();
        foreach (var group in CGuildBuffData_Manager.Instance.GetInfoList().GroupBy(row => row.BuffGroup).OrderBy(group => group.Key))
        {
            // The row with the highest index gives name, icon and effect for the whole group; cost
            // and value come from each level's own row.
            var row = group.MaxBy(row => row.Index)!;
            var buff = new GuildBuffData
            {
                BuffGroup = group.Key,
                Name = K75Text.Get(row.BuffNameLocalIndex),
                Desc = K75Text.Get(row.BuffDescLocaIndex),
                IconName = row.UIListIconName ?? "",
                SysEffect = CSysEffect_Manager.Instance.GetInfo(row.BuffSysEffectIndex),
                MaxLevel = group.Max(level => level.BuffLevel),
            };
            foreach (var level in group)
            {
                buff.DicLevelUpRebirthPointCost[level.BuffLevel] = level.UpgradeRequireRP;
                buff.DicBuffValuePercent[level.BuffLevel] = level.BuffValuePercentPerLv;
            }
            buffs.Add(group.Key, buff);
        }
        return buffs;
    }
}
