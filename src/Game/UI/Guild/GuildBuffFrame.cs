using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the guild learns together, for the rebirth points of its members.</summary>
public sealed class GuildBuffFrame : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UILabel? timePoint;
    public UIButton? resetButton;
    public UIWrapContentController? List;

    GuildBuffData[] buffs = [];

    /// <summary>Whether the player may choose a study, and the guild has the points for one.</summary>
    internal static bool CanLearn => IsInCharge && Guild.DicGuildBuffData.Values.Any(static buff => buff.CurrentLevel < buff.MaxLevel && CanPay(buff));

    static bool IsInCharge => Guild.MyUserGuildMemberType != K75GuildModel.GuildMemberType.Member;

    protected override void OnStartUI()
    {
        buffs = [.. Guild.DicGuildBuffData.Values];
        List?.SetOnItemUpdate<GuildBuffView>((row, index) => row.SetData(buffs[index]));
        // Whoever has confirmed a study may have gone on to another page.
        var tell = ReferenceManager.Instant;
        Events.Add(tell.GuildBuffLevelUp, group =>
        {
            Toast("160809", Guild.DicGuildBuffData.GetValueOrDefault(group)?.Name);
            Renew();
        });
        Events.Add(tell.GuildBuffReset, () =>
        {
            Toast("160811");
            Renew();
        });
    }

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.MyGuildInfo, Renew);
        Events.Add(tell.GuildBuffListLoad, Renew);
        Events.Add(tell.ReturnFromBackground, Session.On_rq_guild_buff_list);
        Events.Busy<rq_guild_buff_reset>(resetButton);
        Session.On_rq_guild_info(Guild.MyGuildSerial);
        Session.On_rq_guild_buff_list();
        List?.Reset(buffs.Length);
        Renew();
    }

    void Renew()
    {
        timePoint.SetText(K75CommonUtil.GetUIDisplay1000Mark(Guild.MyGuild?.BuffRebirthPoint ?? 0, DamagePointType.Point2, needOnlyNaturalNum: false));
        List?.Renew();
    }

    void OnReset()
    {
        if (IsInCharge) Popups.AddMsgBoxOkCancel(() => Session.On_rq_guild_buff_reset(), null, K75Text.Get("160806"));
        else Toast("160810");
    }

    /// <summary>Asks whoever may decide it whether the guild is to go on with a study.</summary>
    internal static void AskForLevel(GuildBuffData buff)
    {
        var level = buff.CurrentLevel;
        if (!IsInCharge) Toast("160807");
        else if (CanPay(buff))
            Popups.AddMsgBoxOkCancel(() =>
            {
                if (buff.CurrentLevel == level) Session.On_rq_guild_buff_levelup(buff.BuffGroup); // the next one costs more
            }, null, K75Text.Get("160808", buff.Name));
        else Toast("600057");
    }

    static bool CanPay(GuildBuffData buff) => Guild.MyGuild?.BuffRebirthPoint >= buff.DicLevelUpRebirthPointCost.GetValueOrDefault(buff.CurrentLevel);
}
