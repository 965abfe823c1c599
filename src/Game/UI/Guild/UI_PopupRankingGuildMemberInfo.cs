/*
 * Shows the guild whose serial is given to Open. That opens the popup and calls SetData, which
 * keeps the serial, asks the server and shows what is already known; later answers refresh it.
 */
namespace Hourgate.Game;

/// <summary>Any guild, as others see it.</summary>
public sealed class UI_PopupRankingGuildMemberInfo : GuildMembersPopup
{
    int serial;

    /// <summary>
    /// The player's own guild is kept apart from the others, so the serial decides where to look.
    /// For another guild this is null until its data is held.
    /// </summary>
    protected override GuildData? Shown => serial == Guild.MyGuildSerial ? Guild.MyGuild : Guild.DicAllGuildListBySerial.GetValueOrDefault(serial);

    protected override IReadOnlyList<GuildMemberData>[]? Lists =>
        serial == Guild.MyGuildSerial ? Guild.MyGuildMemberList : Guild.DicRankingGuildMemberListBySerial.GetValueOrDefault(serial);

    public static void Open(int serial) =>
        Popups.RequestOpenPopUpUI<UI_PopupRankingGuildMemberInfo>(UI_TYPE.UI_RANKING_GUILD_MEMBER_INFO_POPUP)?.SetData(serial);

    protected override void OnEnableUI()
    {
        Kinds?.Set(0, report: false);
        var tell = ReferenceManager.Instant;
        Events.Add(tell.RankGuildInfo, guild => { if (guild == serial) ShowGuild(); });
        Events.Add(tell.MyGuildInfo, ShowGuild);
        Events.Add(tell.RankingGuildMemberListLoad, () => Show());
        Events.Add(tell.MyGuildMemberListLoad, () => Show());
        Events.Add(tell.ReturnFromBackground, Ask);
        // An answer without a name for this serial closes the popup; answers about other guilds
        // don't.
        Events.Add(NetworkEvent.Instance.On<rs_guild_info>(), answer => { if (answer.guildSerial == serial && answer.guildName == "") OnGone(); });
    }

    void SetData(int serial)
    {
        // Has to be first: Ask, Shown and Lists all go by this serial.
        this.serial = serial;
        Ask();
        Show();
    }

    void Ask()
    {
        Session.On_rq_guild_info(serial);
        Session.On_rq_guild_member_list(serial);
    }

    void OnGone()
    {
        Toast("600010");
        Close();
    }
}
