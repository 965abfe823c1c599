/*
 * Lists the guild model's chat lines and sends new ones. On opening, a member asks for lines at
 * once; anybody else asks for the joinable guilds, OnGuilds picks one, and the JoinGuild event
 * then asks for the lines. Incoming chat events only make Show count the model's lines again.
 */
using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>The chat of the player's guild. Whoever has none joins the oldest that takes him, and meets the others there.</summary>
public sealed class UI_PopupGuildTalk : UI_PopupBase
{
    // Bound by name from the layout.
    public UIWrapContentController? Lines;
    public UITextField? Input;

    static K75GuildModel Guild => K75ModelManager.Instant.mlGuild;
    static NetworkSession Session => NetworkSession.Instant;

    protected override void OnStartUI() =>
        Lines!.SetOnItemUpdate<GuildTalkRow>((row, index) => row.SetData(Guild.GuildChatAllDataList[index]));

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(Input!.Submitted, OnSend);
        Events.Add(tell.NewGuildChat, () => Show());
        Events.Add(tell.GuildChatList, () => Show());
        Events.Add(tell.KickedFromCurrentGuild, () => Show());
        Events.Add(tell.GuildListLoad, OnGuilds);
        Events.Add(tell.JoinGuild, _ => ReadOn());
        // This comes before Show and ReadOn, because they read the model's line count and last
        // received serial.
        Guild.LoadGuildChatData();
        Show(true);
        if (Guild.IsMyUserInGuild) ReadOn(); else Session.On_rq_guildlist(GuildListType.Joinable, 0, 100);
    }

    void OnGuilds(byte type)
    {
        // A guild list may also arrive when the player is already a member; it must not make him
        // join another.
        if (Guild.IsMyUserInGuild) return;
        var open = Guild.AllGuildList[type].Where(guild => guild.GuildJoinType == GuildJoinType.Free);
        // The lowest serial counts as the oldest: of 12, 7 and 30 it asks for 7. If MinBy gives
        // null, no request goes out.
        if (open.MinBy(guild => guild.Serial) is { } oldest) Session.On_rq_join_guild(oldest.Serial);
    }

    void OnSend()
    {
        if (string.IsNullOrWhiteSpace(Input!.Text)) return;
        // The line isn't added to the list here; it shows once a chat event brings the model's
        // lines up to date.
        Session.On_rq_guild_chat(Input.Text);
        Input.Text = "";
    }

    static void ReadOn() => Session.On_rq_guild_chat_list(Guild.LastReceivedGuildChatSerial);

    void Show(bool fromTheEnd = false) => Lines!.Reset(Guild.GuildChatAllDataList.Count, fromTheEnd);
}

/// <summary>What somebody said, and when.</summary>
public sealed class GuildTalkRow : UIViewBase
{
    // Bound by name from the layout.
    public UILabel? Who, When, What;

    public void SetData(GuildChatData line)
    {
        // Only the server's own sentences have colours.
        Who!.Markup = false;
        // Set both ways for every line, so that a row used before for a server sentence doesn't
        // read tags in a player's words.
        What!.Markup = !line.isChatMessage;
        Who.SetText(line.isChatMessage ? line.Nickname : K75Text.Get("110005"));
        What.SetText(line.Message);
        When.SetText(GeneralUtils.ParseTimeChat(GeneralUtils.CurrentTime() - line.ElapsedTime));
    }
}
