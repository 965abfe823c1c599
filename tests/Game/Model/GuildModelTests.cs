/*
 * Feeds K75GuildModel the replies a server would send and checks the chat, members, requests, raid
 * buffs and ranking it keeps from them. The constructor signs in user 1001 and puts him into guild
 * 7, which the replies and the saved chat refer to. Says and Members build the two longest kinds
 * of reply. Tests about the next start make a second model, which must be given its guild before
 * it loads the chat that the first one has stored.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class GuildModelTests : GameTest
{
    const long Me = 1001, Other = 1002;

    readonly K75GuildModel guild;

    public GuildModelTests()
    {
        Models.mlAccount.userid = Me;
        guild = Models.mlGuild;
        guild.SetMyGuildSerial(7);
    }

    /// <summary>
    /// The name goes first and the text second. A line of the guild itself has a bracketed name,
    /// and its text is a number followed by arguments, parted by double slashes.
    /// </summary>
    static rs_send_chat Says(long serial, long user, string name, string text) => new() { chatSerial = serial, userSerial = user, intArgs = [0, 5], strArgs = [name, text] };

    /// <summary>
    /// The lists run side by side: the same position in each belongs to the same member. Only
    /// serial, nickname and weekly score tell members apart, so the score alone can be varied to
    /// test the order.
    /// </summary>
    static rs_guild_member_list Members(int page, int guildSerial, params (long Serial, double Week)[] members)
    {
        List<int> zeros = [.. members.Select(_ => 0)];
        List<double> amounts = [.. members.Select(_ => 0.0)];
        return new()
        {
            pageIndex = page,
            guildSerial = guildSerial,
            memberSerial = [.. members.Select(member => member.Serial)],
            memberNickname = [.. members.Select(member => $"Member {member.Serial}")],
            memberLevel = zeros,
            loginElapseDate = [.. members.Select(_ => 0L)],
            totalScore = amounts,
            weeklyScore = [.. members.Select(member => member.Week)],
            donatedraidstones = [amounts, amounts, amounts],
            stonedoubleRemainTimes = zeros,
            stonedoubleStartTimes = zeros,
        };
    }

    /// <summary>
    /// The name decides, not the user number. A player's braces and colour marks are shown as
    /// typed, and a player's name with braces must not be taken for a place to fill in. A text that
    /// lacks its argument comes out empty instead of failing.
    /// </summary>
    [Theory]
    [InlineData(Other, "Rye", "{0} [ff0000]{", true, "{0} [ff0000]{")]
    [InlineData(0, "[SYSTEM]", "161401//Rye", false, "Rye has joined.")]
    [InlineData(0, "[SYSTEM]", "161401//{1}{", false, "{1}{ has joined.")]
    [InlineData(0, "[SYSTEM]", "161401", false, "")]
    [InlineData(0, "[DELETED]", "161401//Rye", false, "")]
    [InlineData(Other, "[SYSTEM]", "161400//Rye", false, "Rye has founded the guild.")] // some servers name a sender besides
    [InlineData(Other, "[DELETED]", "Hello", false, "")]
    public void LinesOfPlayersAndOfTheGuildAreToldApart(long user, string name, string text, bool isPlayer, string shown)
    {
        guild.NewGuildChat(Says(1, user, name, text));
        // A line with nothing to show is still kept in the list, with an empty message.
        var line = Assert.Single(guild.GuildChatAllDataList);
        Assert.Equal((isPlayer, shown), (line.isChatMessage, line.Message));
    }

    /// <summary>
    /// An argument such as 260204 becomes the raid's name, except where the text expects a player.
    /// The line takes the raid's colour when the raid is the first argument; as the second, after
    /// 4.2, it is named without colour. 12.34AB is cut to 12AB in a line about a raid, while 1.5K
    /// stays whole in one without.
    /// </summary>
    [Theory]
    [InlineData("260000//260204", "[2db0f4]The Rare raid is open.", 1)]
    [InlineData("260001//260205", "[ff8a00]The Epic raid is won!", 0)]
    [InlineData("260002//260206", "[f43c70]The Legend raid is over. The boss got away.", 0)]
    [InlineData("160327//260206//12.34AB", "[f43c70]Legend: 12AB damage.", 0)]
    [InlineData("160322//Rye//12.34AB", "Rye has done 12AB damage in the Epic raid.", 0)]
    [InlineData("160327//4.2//260204", "4.2: Rare damage.", 0)]
    [InlineData("160327//Rye//1.5K", "Rye: 1.5K damage.", 0)] // nothing here is a raid
    [InlineData("161401//260204", "260204 has joined.", 0)] // that is what the player is called
    public void RaidsAreNamedInTheirColours(string text, string shown, int opened)
    {
        var heard = 0;
        // Only the opening is broadcast, so the win and the end must leave the count at 0.
        ReferenceManager.Instant.RaidOpenBroadcast.Add(() => heard++);
        guild.NewGuildChat(Says(1, 0, "[SYSTEM]", text));
        Assert.Equal((shown, opened), (Assert.Single(guild.GuildChatAllDataList).Message, heard));
    }

    [Fact]
    public void ALineComesOnceHoweverOftenItIsTold()
    {
        // Serial 5 comes twice live and once more in the list. Both ways must check the serial, or
        // "Hello" would stand there again.
        guild.NewGuildChat(Says(5, Other, "Rye", "Hello"));
        guild.NewGuildChat(Says(5, Other, "Rye", "Hello"));
        guild.GuildChatList(new() { chatSerial = [5, 6], userSerial = [Other, Me], nickname = ["Rye", "Me"], message = ["Hello", "Hi"], elapseTime = [9, 1] });
        Assert.Equal(["Hello", "Hi"], guild.GuildChatAllDataList.Select(line => line.Message));
        Assert.Equal(6, guild.LastReceivedGuildChatSerial);
    }

    [Fact]
    public void TheGuildsNewsDoesntDriveOutWhatMembersHaveSaid()
    {
        guild.NewGuildChat(Says(1, Other, "Rye", "Hello"));
        // With these 59 lines there are 60, more than the fifty that are kept of players' lines.
        // The member's line is the oldest and would be the first to go if both kinds shared one
        // limit.
        for (var i = 2; i <= 60; i++) guild.NewGuildChat(Says(i, 0, "[SYSTEM]", "161401//Rye"));

        var next = new K75GuildModel();
        next.SetMyGuildSerial(7);
        next.LoadGuildChatData();
        Assert.Equal("Hello", Assert.Single(next.GuildChatNormalDataList).Message);
        // The last serial counts the guild's news too, although the list above holds players'
        // lines only.
        Assert.Equal(60, next.LastReceivedGuildChatSerial);
    }

    [Fact]
    public void TheNextStartHasTheLastFiftyLinesOfThisGuildOnly()
    {
        // The serials lie above 32 bits: cut to an int, the last would come back as 60. Of 60
        // lines the first ten are dropped, which leaves 11 to 60.
        for (var i = 1; i <= 60; i++) guild.NewGuildChat(Says((1L << 32) + i, Other, "Rye", $"Line {i}"));

        var next = new K75GuildModel();
        next.SetMyGuildSerial(7);
        next.LoadGuildChatData();
        Assert.Equal(Enumerable.Range(11, 50).Select(i => $"Line {i}"), next.GuildChatAllDataList.Select(line => line.Message));
        Assert.Equal((1L << 32) + 60, next.LastReceivedGuildChatSerial);

        // Same server, other guild: the stored chat is kept apart by guild number.
        var elsewhere = new K75GuildModel();
        elsewhere.SetMyGuildSerial(8);
        elsewhere.LoadGuildChatData();
        Assert.Empty(elsewhere.GuildChatAllDataList);

        PlayerSetting.Instant.Server.Address = "192.0.2.1"; // a friend's, which has a seventh guild too
        var atAFriends = new K75GuildModel();
        atAFriends.SetMyGuildSerial(7);
        atAFriends.LoadGuildChatData();
        Assert.Empty(atAFriends.GuildChatAllDataList);
    }

    [Fact]
    public void ARequestStandsUntilItIsCancelledForGood()
    {
        guild.GuildSearchResult(new()
        {
            guildSerial = [3], name = ["Larks"], desc = [""], level = [1], membercount = [1], maxMembercount = [30], emblem = [1], leaderNickname = ["Rye"],
            guildScore = [0], joinLv = [0], isAutoJoin = [0], joinRequested = [0],
        });
        var larks = Assert.Single(guild.SearchedGuildList);
        // The search said that nothing was requested. This answer sets the flag on the row already
        // handed out, which is why the test can go on watching the same object.
        guild.JoinGuild(new() { guildSerial = 3, result = 100 });
        // A result other than 0 means the request wasn't cancelled, so the flag has to stay; the
        // answer below has the default 0 and clears it.
        guild.CancelJoinGuild(new() { guildSerial = 3, result = 1 });
        Assert.True(larks.HasRequestedToJoin);
        guild.CancelJoinGuild(new() { guildSerial = 3 });
        Assert.False(larks.HasRequestedToJoin);
    }

    [Fact]
    public void MembersComeInPagesAndStandInOrder()
    {
        guild.GuildMemberList(Members(0, 7, (1, 5), (2, 9)));
        guild.GuildMemberList(Members(1, 7, (3, 5)));
        // The order is checked once the end has been told: 9 points come first, and of the two
        // with 5, serial 3 stands before 1.
        guild.GuildMemberListEnd(new() { guildSerial = 7 });
        Assert.Equal([2, 3, 1], guild.MyGuildMemberList[0].Select(member => member.Serial));

        // Page 0 begins a new list, so members 1 and 2 are gone even before an end is told.
        guild.GuildMemberList(Members(0, 7, (3, 5)));
        Assert.Equal([3], guild.DicMyGuildMemberBySerial.Keys);
    }

    [Fact]
    public void WhoIsRemovedHasNoGuildNoChatAndNoOffice()
    {
        var removed = 0;
        ReferenceManager.Instant.KickedFromCurrentGuild.Add(() => removed++);
        guild.NewGuildChat(Says(5, Other, "Rye", "Hello"));
        // Makes the player a sub-leader, so that there is an office to lose. Without it the last
        // check would prove nothing.
        guild.SetGuildInfo(new() { guildSerial = 7, guildName = "Larks", subLeaderSerial = [Me] });
        guild.KickGuildMember(new() { userSerial = Me });
        Assert.Equal((1, false, 0), (removed, guild.IsMyUserInGuild, guild.GuildChatAllDataList.Count));
        // Joining another guild must not bring the old rank back.
        guild.SetMyGuildSerial(8);
        Assert.Equal(K75GuildModel.GuildMemberType.Member, guild.MyUserGuildMemberType);
    }

    [Fact]
    public void TheServerIsAskedOnceForEachMemberWhoseTimeRunsOut()
    {
        guild.SetGuildInfo(new() { guildSerial = 7, guildName = "Larks" });
        guild.GuildMemberList(Members(0, 7, (1, 0), (2, 0)));
        // Both buffs run out at the same moment, so both members come into the queue together and
        // then leave it one by one.
        guild.Receive_RaidStoneBuff_RemainTime(new() { guildSerial = 7, userSerials = [1, 2], stonedoubleRemainTimes = [2, 2], stonedoubleStartTimes = [1, 1] });
        var waiting = new List<int>();
        for (var second = 0; second < 20; second++)
        {
            host.Run(1);
            guild.UpdateFrame(1);
            // Notes changes only. An empty list counts as 0, so the wait before the buffs end
            // leaves no entry, and a member asked for twice would show as a further number after
            // the 0.
            if (waiting.LastOrDefault() != guild.RaidStoneBuffUpdateTarget.Count) waiting.Add(guild.RaidStoneBuffUpdateTarget.Count);
        }
        Assert.Equal([2, 1, 0], waiting);
    }

    [Fact]
    public void TheMarketForgetsThePlaceOfLastWeekAndOfAGuildThatThePlayerHasLeft()
    {
        var shown = new List<string>();
        // Joins place and pay in one text; a band of null means that the place pays nothing.
        guild.onMyRankingInfo.Add((text, band) => shown.Add(text + (band == null ? "" : " pays")));
        Hear(points: 9);
        guild.RequestMyRankingInfo();
        Hear(points: 0);
        guild.LeaveGuild(new());
        guild.RequestMyRankingInfo();
        Assert.Equal(["No. 3 pays", "No. 3 pays", "-"], shown);

        // Both answers name place 3 and differ in points alone, so it is the 0 points that show
        // the place to be out of date.
        void Hear(double points) => guild.GuildList(new()
        {
            type = (byte)K75GuildModel.GuildListType.WeeklyRanking, startindex = -1, guildSerial = [7], name = ["Larks"], desc = [""], level = [1], membercount = [1],
            maxMembercount = [30], emblem = [1], leaderNickname = ["Rye"], guildScore = [points], guildRank = [3], rankRate = [5], joinLv = [0], isAutoJoin = [0], joinRequested = [0],
        });
    }

    /// <summary>
    /// Place goes before share: 10 and 150 have the same share of 0.1 but get rows 4 and 6. The
    /// bound of row 6 includes 0.1 itself, and 0.11 falls to row 7.
    /// </summary>
    [Theory]
    [InlineData(1, 0.01f, 1)]
    [InlineData(10, 0.1f, 4)]
    [InlineData(150, 0.1f, 6)]
    [InlineData(150, 0.11f, 7)]
    public void TheWeekPaysByPlaceOrByShare(int rank, float rate, int row) => Assert.Equal(row, K75GuildModel.FindRankData(rank, rate)?.Index);
}
