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
        K75ModelManager.Instant.Initialize();
        K75ModelManager.Instant.mlAccount.userid = Me;
    }

    static K75GuildModel Guild => K75ModelManager.Instant.mlGuild;

    [Theory]
    [InlineData("70", "65", 65)]
    [InlineData("-3", "0", 0)]
    [InlineData("12", "12", 12)]
    [InlineData("all", "all", 0)]
    public void ALevelLimitStaysWithinWhatHeroesReach(string written, string shown, int sent)
    {
        var terms = Build("guild-terms Terms 688x-").GetBelow<GuildTerms>() ?? throw new InvalidOperationException();
        terms.Level!.Text = written;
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
        Guild.SetMyGuildSerial(1);
        Guild.SetGuildInfo(new() { guildSerial = 1, leaderSerial = role == GuildMemberType.Master ? Me : 1, subLeaderSerial = role == GuildMemberType.SubLeader ? [Me, 8] : [8] });
        var popup = PopupManager.Instant.RequestOpenPopUpUI<UI_PopupGuildInfo>(UI_TYPE.UI_GUILD_INFO_POPUP)!;
        List<int> none = [0, 0, 0];
        List<double> nothing = [0, 0, 0];
        Guild.GuildMemberList(new()
        {
            guildSerial = 1, memberSerial = [Me, 8, 9], memberNickname = ["Me", "Deputy", "Plain"], memberLevel = none, loginElapseDate = [0, 0, 0], totalScore = nothing, weeklyScore = nothing,
            donatedraidstones = [nothing, nothing, nothing], stonedoubleRemainTimes = none, stonedoubleStartTimes = none,
        });
        Guild.GuildMemberListEnd(new() { guildSerial = 1 });
        Assert.Equal(managed, popup.Node.GetAllBelow<GuildMemberView>().Where(row => row.Manage!.IsActive).Select(row => row.Member.Serial).Order());
    }

    /// <summary>Level 3 begins where level 2 has ended.</summary>
    [Fact]
    public void TheHallCountsThePointsOfTheLevel()
    {
        Guild.SetMyGuildSerial(1);
        var hall = host.Layouts.Find("GUI/LobbyUI/Guild/Hall.prefab")!.Build(host.SceneRoot);
        host.Step();
        var tables = K75TableUtil.Instant;
        Guild.SetGuildInfo(new() { guildSerial = 1, guildLevel = 3, totalScore = tables.dicGuildTotalRebirthPointByLevel[2] + 12 });
        Assert.Equal($"12/{tables.dicGuildRequiredRebirthPointByLevel[3]:n0}", hall.FindDeep("Points")!.Find<UILabel>("Words/Count")!.Text);
    }

    [Fact]
    public void WordsThatNoGuildMayUseAreFoundBetweenDots()
    {
        Assert.False(GuildTerms.Allows("Your mod.er-A tor"));
        Assert.True(GuildTerms.Allows("Your modest order"));
    }
}
