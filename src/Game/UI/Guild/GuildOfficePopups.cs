/*
 * Changes who holds an office in the guild, for the member in Guild.AppointedUserSerial, which
 * must be set before either popup opens. The first popup makes him deputy or ends that, after a
 * question; the second hands over the mastership once the player has typed a given word. Both only
 * send a request and close when the event for it arrives, or when fresh guild data shows that the
 * player is no longer master.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>Gives a member of the guild an office, or takes it from him.</summary>
public sealed class UI_PopupAppointGuildMaster : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? nickName;
    public UIButton? AppointGuildOfficerBtn;

    static string Name => Guild.NameOf(Guild.AppointedUserSerial);

    /// <summary>
    /// Read anew from the guild's data at each use; without a guild it is false.
    /// </summary>
    bool IsDeputy => Guild.MyGuild?.SubLeaderSerials.Contains(Guild.AppointedUserSerial) == true;

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.GuildSubLeaderAppoint, () => OnDone("160672"));
        Events.Add(tell.GuildSubLeaderRemove, () => OnDone("160673"));
        Events.Add(tell.AppointGuildMaster, CloseAtOnce);
        // An answer may have been lost with the line.
        Events.Add(tell.MyGuildInfo, () => { if (Guild.MyUserGuildMemberType == GuildMemberType.Master) ShowOffice(); else CloseAtOnce(); });
        Events.Busy<rq_guild_subleader_management>(AppointGuildOfficerBtn);
        nickName.SetText(Name);
        ShowOffice();
    }

    void ShowOffice() => AppointGuildOfficerBtn?.Node.GetBelow<UILabel>().SetText(K75Text.Get(IsDeputy ? "160667" : "160666"));

    void OnDeputy()
    {
        // Both are held from before the question, so that the answer acts on the member and the
        // change it was asked about, even if the guild's data is renewed while the box is open.
        var (member, isDeputy) = (Guild.AppointedUserSerial, IsDeputy);
        Popups.AddMsgBoxOkCancel(
            () => Session.On_rq_guild_subleader_management(isDeputy ? GuildSubLeaderAppointType.Remove : GuildSubLeaderAppointType.Appoint, member),
            null, K75Text.Get(isDeputy ? "160671" : "160670", Name), K75Text.Get(isDeputy ? "160669" : "160668"));
    }

    void OnDone(string news)
    {
        Toast(news, Guild.JudgedName);
        CloseAtOnce();
    }

    void CloseAtOnce() => Popups.RequestClosePopUpUI(uiType, closeImmediately: true);
}

/// <summary>Hands the guild over to another member. The master writes that he means it.</summary>
public sealed class UI_PopupConfirmGuildMaster : UI_PopupBase
{
    /// <summary>Room for a slip.</summary>
    const int MoreLetters = 3;

    // Bound by name from the layout.
    public UITextField? Input;
    public UILabel? DescLabel;
    public UIButton? ConfirmAppointGuildMasterBtn;

    static string Password => K75Text.Get("160682");

    protected override void OnEnableUI()
    {
        Events.Add(ReferenceManager.Instant.AppointGuildMaster, Close);
        Events.Add(ReferenceManager.Instant.MyGuildInfo, () => { if (Guild.MyUserGuildMemberType != GuildMemberType.Master) Close(); });
        Events.Busy<rq_delegate_master>(ConfirmAppointGuildMasterBtn);
        DescLabel.SetText(K75Text.Get("160684", Guild.NameOf(Guild.AppointedUserSerial), Password));
        // A word of 6 letters leaves room for 9. With a limit of exactly 6, surplus letters would
        // be cut off and a slip could pass as a match.
        if (Input != null) (Input.Text, Input.CharacterLimit) = ("", Password.Length + MoreLetters);
        Input?.Focus();
    }

    void OnConfirm()
    {
        // The match is exact: another case or a space at the end is refused.
        if (Input?.Text != Password) Refuse(Input, "160683");
        else Session.On_rq_delegate_master(Guild.AppointedUserSerial);
    }
}
