using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the guild's members say, and what has happened to them.</summary>
public sealed class GuildChatFrame : UITabMenuMonoBase
{
    const float ChatUpdateTime = 60, ChatCooldownTime = 5;

    // Bound by name from the layout.
    public UIToggleController? Kinds; // all, what members say, what the guild tells
    public UIWrapContentController? Lines;
    public UITextField? Input;

    double nextUpdate, readyAt;
    string said = "";

    List<GuildChatData> Shown => Guild.GuildChatDataList ?? Guild.GuildChatAllDataList;

    protected override void OnStartUI()
    {
        Lines?.SetOnItemUpdate<GuildTalkRow>((row, index) => row.SetData(Shown[index]));
        if (Kinds != null) Events.Add(Kinds.Changed, _ => ShowKind());
        if (Input != null) Events.Add(Input.Submitted, OnSend);
    }

    protected override void OnEnableUI()
    {
        var tell = ReferenceManager.Instant;
        Events.Add(tell.NewGuildChat, () => Show());
        Events.Add(tell.GuildChatList, () => Show());
        Events.Add(tell.SendGuildChat, () =>
        {
            Show(isResetPosition: true); // whoever was reading old lines wants to see his own
            Toast("160317");
        });
        Events.Add(Session.Event.On<rs_guild_chat>(), answer =>
        {
            if (answer.result != 0 && Input is { Text: "" }) Input.Text = said; // for another try
        });
        if (Input != null) (Input.Text, Input.CharacterLimit) = ("", K75PAM.Instant.ChatCharacterLimitCount);
        Kinds?.Set(0, report: false);
        ShowKind();
    }

    // How long ago something was said grows older by itself.
    protected override void OnLateFrame()
    {
        if (Host.Clock.Time < nextUpdate) return;
        nextUpdate = Host.Clock.Time + ChatUpdateTime;
        Lines?.Renew();
    }

    void ShowKind()
    {
        Guild.GuildChatDataList = Kinds?.Selected switch { 1 => Guild.GuildChatNormalDataList, 2 => Guild.GuildChatSystemDataList, _ => Guild.GuildChatAllDataList };
        Show(isResetPosition: true);
    }

    void Show(bool isResetPosition = false) => Lines?.Reset(Shown.Count, isResetPosition);

    void OnSend()
    {
        if (Host.Clock.Time < readyAt)
        {
            if (Input is not { Text: "" }) Toast("160220"); // else a double click has just sent it
        }
        else if (string.IsNullOrWhiteSpace(Input?.Text)) Toast("160219");
        else
        {
            readyAt = Host.Clock.Time + ChatCooldownTime;
            Session.On_rq_guild_chat(said = Input.Text);
            Input.Text = "";
        }
        Input?.Focus(); // for the next line
    }
}

/// <summary>What somebody said, and when. The player's own lines and the master's stand out.</summary>
public sealed class GuildTalkRow : UIViewBase
{
    static readonly Colour own = Colour.FromRgb(0xffe09a), others = Colour.FromRgb(0xfffaf0), news = Colour.FromRgb(0x8fe3d6);
    static readonly Colour[] grounds = [Colour.FromRgb(0x352d50), Colour.FromRgb(0x241d36)]; // in turn
    static readonly Colour today = Colour.FromRgb(0x4a4078);

    // Bound by name from the layout.
    public UILabel? Who, When, What;
    public Node? Master;
    public UISprite? Ground;

    public void SetData(GuildChatData line)
    {
        // Only the server's own sentences have colours.
        Who!.Markup = false;
        What!.Markup = !line.isChatMessage;
        var isNews = !line.isChatMessage && line.Nickname != K75GuildModel.Deleted;
        Who.SetText(isNews ? K75Text.Get("110005") : line.Nickname);
        What.SetText(line.Message);
        When.SetText(GeneralUtils.ParseTimeChat(GeneralUtils.CurrentTime() - line.ElapsedTime));
        Who.SetColour(isNews ? news : line.UserSerial == Account.userid ? own : others);
        Ground.SetColour(line.systemMessage == K75GuildModel.Attendance ? today : grounds[dataIndex % grounds.Length]);
        Master.Show(line.isChatMessage && line.UserSerial == Guild.MyGuild?.MasterSerial);
    }
}
