using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>The guild's tab: what its members say. Whoever has no guild is offered one.</summary>
public sealed class UITabMenu_Guild : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UIWrapContentController? Lines;
    public UITextField? Input;
    public Node? Say, Join;

    bool isJoining;

    static K75GuildModel Guild => K75ModelManager.Instant.mlGuild;
    static NetworkSession Session => NetworkSession.Instant;

    protected override void OnStartUI() =>
        Lines!.SetOnItemUpdate<GuildTalkRow>((row, index) => row.SetData(Guild.GuildChatAllDataList[index]));

    protected override void OnEnableUI()
    {
        BackButtonManager.Instant.ActiveTab = this;
        var tell = ReferenceManager.Instant;
        Events.Add(Input!.Submitted, OnSend);
        Events.Add(tell.NewGuildChat, () => Show());
        Events.Add(tell.GuildChatList, () => Show());
        Events.Add(tell.KickedFromCurrentGuild, () => Show());
        Events.Add(tell.GuildListLoad, OnGuilds);
        Events.Add(tell.JoinGuild, _ => OnJoined());
        Show(true);
    }

    /// <summary>The oldest guild that takes anybody takes him.</summary>
    void OnJoin()
    {
        isJoining = true;
        Session.On_rq_guildlist(GuildListType.Joinable, 0, 100);
    }

    void OnGuilds(byte type)
    {
        if (!isJoining || Guild.IsMyUserInGuild) return;
        isJoining = false;
        var open = Guild.AllGuildList[type].Where(guild => guild.GuildJoinType == GuildJoinType.Free);
        if (open.MinBy(guild => guild.Serial) is { } oldest) Session.On_rq_join_guild(oldest.Serial);
        else PopupManager.Instant.AddToastMsg(null, K75Text.Get("guild.full"));
    }

    void OnJoined()
    {
        Show(true);
        Session.On_rq_guild_chat_list(Guild.LastReceivedGuildChatSerial);
    }

    void OnSend()
    {
        if (string.IsNullOrWhiteSpace(Input!.Text)) return;
        Session.On_rq_guild_chat(Input.Text);
        Input.Text = "";
    }

    void Show(bool fromTheEnd = false)
    {
        Say.Show(Guild.IsMyUserInGuild);
        Join.Show(!Guild.IsMyUserInGuild);
        Lines!.NoData?.Get<UILabel>().SetText(K75Text.Get(Guild.IsMyUserInGuild ? "guild.silence" : "guild.invite"));
        Lines!.Reset(Guild.GuildChatAllDataList.Count, fromTheEnd);
    }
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
        What!.Markup = !line.isChatMessage;
        Who.SetText(line.isChatMessage ? line.Nickname : K75Text.Get("110005"));
        What.SetText(line.Message);
        When.SetText(GeneralUtils.ParseTimeChat(GeneralUtils.CurrentTime() - line.ElapsedTime));
    }
}
