/*
 * Three popups about the player's own guild: one changes its notice, one changes its description
 * and joining terms, one shows a guild just founded. The two that change something fill their
 * fields from Guild.MyGuild when enabled, check the text on the button tap and only then send the
 * request. They close when ReferenceManager announces the change, not when the request goes out.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the guild's hall tells its members.</summary>
public sealed class UI_PopupChangeGuildNotice : UI_PopupBase
{
    // Bound by name from the layout.
    public UITextField? GuildNoticeInput;
    public UIButton? ChangeGuildNoticeBtn;

    protected override void OnEnableUI()
    {
        // The popup stays open until the change is announced, so a notice that the server turns
        // down is still in the field.
        Events.Add(ReferenceManager.Instant.GuildNoticeChange, Close);
        Events.Busy<rq_set_guild_notice>(ChangeGuildNoticeBtn);
        Events.Add(Session.Event.On<rs_set_guild_notice>(), answer =>
        {
            if (answer.result != 0) GuildNoticeInput?.Focus(); // for another try
        });
        if (GuildNoticeInput != null) GuildNoticeInput.Text = Guild.MyGuild?.Notice ?? "";
        GuildNoticeInput?.Focus();
    }

    void OnChange()
    {
        // Blank text is tested first, then blocked words; a notice that fails either test sends
        // nothing.
        var notice = GuildNoticeInput!.Text;
        if (string.IsNullOrWhiteSpace(notice)) Refuse(GuildNoticeInput, "160219");
        else if (GeneralUtils.HasBlockWord(notice)) Refuse(GuildNoticeInput, GuildTerms.Blocked);
        else Session.On_rq_set_guild_notice(notice);
    }
}

/// <summary>What the guild says of itself, and whom it takes.</summary>
public sealed class UI_PopupChangeGuildInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public GuildTerms? Terms;
    public UIButton? OkBtn;

    protected override void OnEnableUI()
    {
        Events.Add(ReferenceManager.Instant.GuildChangeInfo, OnChanged);
        Events.Busy<rq_guild_change_info>(OkBtn);
        if (Guild.MyGuild is { } guild) Terms?.SetData(guild.Description, guild.JoinLevelLimit, guild.GuildJoinType);
    }

    void OnOk()
    {
        // IsAllowed stands last because it shows a message and moves the focus when it fails. The
        // emblem can't be changed here, but the request carries it, so the present number goes
        // along.
        if (Terms != null && Guild.MyGuild is { } guild && Terms.IsAllowed())
            Session.On_rq_guild_change_info(Terms.Description, guild.EmblemNumber, Terms.LevelLimit, Terms.JoinType);
    }

    void OnChanged()
    {
        Toast("160115");
        Close();
    }
}

/// <summary>Shows the player the guild that he has just founded.</summary>
public sealed class UI_PopupCreateGuildResult : UI_PopupBase
{
    // Bound by name from the layout.
    public UISprite? emblem;
    public UILabel? clanName, clanDescription, clanJoinType, clanLevelRestriction;

    protected override void OnEnableUI()
    {
        if (Guild.MyGuild is not { } guild) return;
        emblem.SetSprite(GeneralUtils.GetGuildEmblemSprite(guild.EmblemNumber));
        clanName.SetText(guild.Name);
        clanDescription.SetText(guild.Description);
        clanJoinType.SetText(GuildTerms.JoinText(guild.GuildJoinType));
        // A limit of 0 gets a text of its own; 30 is shown as "30".
        clanLevelRestriction.SetText(guild.JoinLevelLimit == 0 ? K75Text.Get("160107") : $"{guild.JoinLevelLimit}");
    }
}
