/*
 * Feeds the guild model with the answers a server would send and checks what windows, hall and
 * chat make of them. The models are static, so the constructor sets them up for each test and
 * makes the player number 7. Join then builds his guild of 7, 8 and 9, with whatever offices a
 * test needs, and calling it again with other offices plays later news.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Tests.Game.UI;

public sealed class GuildScreensTests : GameTest
{
    const long Me = 7;

    public GuildScreensTests()
    {
        // This has to come first, since the account that gets the serial belongs to the models.
        Models.Initialize();
        Models.mlAccount.userid = Me;
    }

    static K75GuildModel Guild => Models.mlGuild;

    /// <summary>
    /// Numbers are drawn into 0 to 65, both in the field and in what is sent. Text that is no
    /// number stays in the field but counts as 0.
    /// </summary>
    [Theory]
    [InlineData("70", "65", 65)]
    [InlineData("-3", "0", 0)]
    [InlineData("12", "12", 12)]
    [InlineData("all", "all", 0)]
    public void ALevelLimitStaysWithinWhatHeroesReach(string written, string shown, int sent)
    {
        var terms = Build("guild-terms Terms 688x-").GetBelow<GuildTerms>() ?? throw new InvalidOperationException();
        terms.Level!.Text = written;
        // Raising the event by hand stands for the end of typing.
        terms.Level.Submitted.Call(terms);
        Assert.Equal((shown, sent), (terms.Level.Text, terms.LevelLimit));
    }

    /// <summary>Who may remove whom, and give him an office.</summary>
    [Theory]
    [InlineData(GuildMemberType.Master, new long[] { 8, 9 })]
    [InlineData(GuildMemberType.SubLeader, new long[] { 9 })]
    [InlineData(GuildMemberType.Member, new long[0])]
    public void ButtonsStandWhereThePlayerDecides(GuildMemberType role, long[] managed)
    {
        var popup = Popups.RequestOpenPopUpUI<UI_PopupGuildInfo>(UI_TYPE.UI_GUILD_INFO_POPUP)!;
        // A master leads 7, with 8 as his deputy, and manages both others. As a deputy he has a
        // leader outside the list, number 1, and 8 as his equal, which leaves only 9. Nobody gets
        // a button for himself.
        Join(role == GuildMemberType.Master ? Me : 1, role == GuildMemberType.SubLeader ? [Me, 8] : [8]);
        Assert.Equal(managed, popup.Node.GetAllBelow<GuildMemberView>().Where(row => row.Manage!.IsActive).Select(row => row.Member.Serial).Order());
    }

    /// <summary>The client knows them, so nobody waits for the server.</summary>
    [Fact]
    public void TheMembersStandThereAsSoonAsTheirListOpensAgain()
    {
        Join(Me);
        Open().Kinds!.Tap(1);
        Popups.CloseAll();
        var popup = Open();
        // No Join lies between closing and opening, so the three rows can only come from what the
        // model kept. The chosen tab is kept too.
        Assert.Equal((3, 1), (popup.Node.GetAllBelow<GuildMemberView>().Count, popup.Kinds!.Selected));

        static UI_PopupGuildInfo Open() => Popups.RequestOpenPopUpUI<UI_PopupGuildInfo>(UI_TYPE.UI_GUILD_INFO_POPUP)!;
    }

    /// <summary>Its answer was lost with the line; the next news of the guild tell.</summary>
    [Fact]
    public void TheWindowsForOfficesNoticeWhatHasComeOfARequest()
    {
        Join(Me);
        // Both windows are about member 9. They change their text once he is a deputy, and close
        // once 8 leads the guild and the player no longer decides.
        Guild.AppointedUserSerial = 9;
        foreach (var type in new[] { UI_TYPE.UI_GUILD_APPOINT_MASTER_POPUP, UI_TYPE.UI_GUILD_CONFIRM_MASTER_POPUP }) Popups.RequestOpenPopUpUI(type);
        Assert.True(player.Sees(K75Text.Get("160666")));
        Join(Me, 9);
        Assert.True(player.Sees(K75Text.Get("160667")));
        Join(8, 9);
        host.Run(0.2f);
        Assert.Empty(Popups.OpenPopupList);
    }

    [Fact]
    public void AGuildThatIsGoneIsNotShown()
    {
        Guild.SetGuildInfo(new() { guildSerial = 3, guildName = "Larks" });
        UI_PopupRankingGuildMemberInfo.Open(3);
        // An answer with a serial but no name means that the guild is gone.
        var answer = new rs_guild_info { guildSerial = 3 };
        // The model hears of the answer before the windows do, as they may look things up in it.
        Guild.SetGuildInfo(answer);
        NetworkEvent.Instance.Call(answer);
        Assert.True(player.Sees("There is no such guild."));
        Assert.Empty(Popups.OpenPopupList);
        // The empty answer must not wipe out the name that was known before.
        Assert.Equal("Larks", Guild.DicAllGuildListBySerial[3].Name);
    }

    /// <summary>The player's guild, as the server tells of it.</summary>
    static void Join(long master, params long[] deputies)
    {
        // The order matters: the model learns which guild is the player's own, then its offices,
        // then its members, and the last call closes the list.
        Guild.SetMyGuildSerial(1);
        Guild.SetGuildInfo(new() { guildSerial = 1, guildName = "Owls", leaderSerial = master, subLeaderSerial = [.. deputies] });
        List<int> none = [0, 0, 0];
        List<double> nothing = [0, 0, 0];
        // The lists run side by side: serial, nickname and level at one index belong to one
        // member, so another member needs an entry in each of them.
        Guild.GuildMemberList(new()
        {
            guildSerial = 1, memberSerial = [Me, 8, 9], memberNickname = ["Me", "Deputy", "Plain"], memberLevel = none, loginElapseDate = [0, 0, 0], totalScore = nothing, weeklyScore = nothing,
            donatedraidstones = [nothing, nothing, nothing], stonedoubleRemainTimes = none, stonedoubleStartTimes = none,
        });
        Guild.GuildMemberListEnd(new() { guildSerial = 1 });
    }

    /// <summary>Level 3 begins where level 2 has ended.</summary>
    [Fact]
    public void TheHallCountsThePointsOfTheLevel()
    {
        Guild.SetMyGuildSerial(1);
        var hall = host.Layouts.Find("GUI/LobbyUI/Guild/Hall.prefab")!.Build(host.SceneRoot);
        // The hall stands for a frame before the news comes, so it has to take up a change.
        host.Step();
        var tables = K75TableUtil.Instant;
        // The total is all that levels up to 2 required plus 12, so the hall must show 12 of what
        // level 3 requires.
        Guild.SetGuildInfo(new() { guildSerial = 1, guildName = "Owls", guildLevel = 3, totalScore = tables.dicGuildTotalRebirthPointByLevel[2] + 12 });
        Assert.Equal($"12/{tables.dicGuildRequiredRebirthPointByLevel[3]:n0}", hall.FindDeep("Points")!.Find<UILabel>("Words/Count")!.Text);
    }

    [Fact]
    public void TheChatNamesWhoeverIsGoneAndKeepsEachLineToItsRow()
    {
        Guild.SetMyGuildSerial(1);
        host.Layouts.Find("GUI/LobbyUI/Guild/Chat.prefab")!.Build(host.SceneRoot);
        host.Step();
        Guild.NewGuildChat(new() { chatSerial = 1, strArgs = ["[DELETED]", "Farewell"], intArgs = [0, 0] });
        // A hundred wide letters without a space can't be broken between words, yet their height
        // must stay between 30 and 56.
        Guild.NewGuildChat(new() { chatSerial = 2, userSerial = 8, strArgs = ["Rye", new('W', 100)], intArgs = [0, 0] });
        host.Step();
        var rows = host.SceneRoot.GetAllBelow<GuildTalkRow>();
        Assert.Equal(["[DELETED]", "Rye"], rows.Select(row => row.Who!.Text));
        Assert.InRange(rows[1].What!.TextSize.Y, 30, 96 - 40);
    }
}
