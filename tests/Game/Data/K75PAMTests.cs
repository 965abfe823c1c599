/*
 * Gives K75PAM settings as text or as a file and checks what its Instant then returns. A text
 * counts as a whole: if one line is malformed, ParseConfigText returns false and the values from
 * before stay. Keys that a good text doesn't name keep their values too, which is why tests can
 * load several texts in turn.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75PAMTests : IDisposable
{
    readonly TestTables tables = new();

    public void Dispose() => tables.Dispose();

    [Theory]
    [InlineData("MB_STAGE_SYNC_TIME\t  =7.5", 7.5)]
    [InlineData("MB_STAGE_SYNC_TIME 7 8 9", 7)]
    [InlineData("MB_STAGE_SYNC_TIME 7\r\nMB_STAGE_SYNC_TIME 8", 8)]
    [InlineData(" MB_STAGE_SYNC_TIME 7", 5)]
    [InlineData("mb_stage_sync_time 7", 5)]
    [InlineData("MB_STAGE_SYNC_TIME", 5)]
    [InlineData("# MB_STAGE_SYNC_TIME 7\r\n\r\nNOBODY_KNOWS_THIS x", 5)]
    public void ReadsKeysAndValues(string text, float time)
    {
        Assert.True(K75PAM.ParseConfigText(text));
        Assert.Equal(time, K75PAM.Instant.MBStageSyncTime);
    }

    [Theory]
    [InlineData("MB_MAX_STAGE_COUNT 1.5")]
    [InlineData("MB_MAX_STAGE_COUNT 3000000000")]
    [InlineData("MB_PIXEL_PER_SECTOR 99.5")]
    [InlineData("MB_DOT_TIME soon")]
    [InlineData("MB_HERO_AI_POSITION 1 2 3")]
    [InlineData("MB_MAX_STAGE_COUNT 5\nMB_DOT_TIME 2")] // lines end with \r\n only
    public void AMalformedLineChangesNothing(string line)
    {
        Assert.True(K75PAM.ParseConfigText("MB_STAGE_SYNC_TIME 6"));
        // The bad line stands between two good ones: 6 must survive both the 7 before it and the 8
        // after it. As it is the second line, the error says 2.
        Assert.False(K75PAM.ParseConfigText($"MB_STAGE_SYNC_TIME 7\r\n{line}\r\nMB_STAGE_SYNC_TIME 8"));
        Assert.Equal(6, K75PAM.Instant.MBStageSyncTime);
        Assert.Contains($"BPConfig.txt:2: {line.Split(' ')[0]}: expected", Assert.Single(tables.Errors));

        // Nor does the failed text show through after the next load.
        Assert.True(K75PAM.ParseConfigText("MB_DOT_TIME 2"));
        Assert.Equal((6, 2), (K75PAM.Instant.MBStageSyncTime, K75PAM.Instant.MBDOTTime));
    }

    [Fact]
    public void ListsFillFromTheFrontAndKeepTheRest()
    {
        K75PAM.ParseConfigText("REWARD_BOX_PERCENT 10 20 30");
        var before = K75PAM.Instant;
        K75PAM.ParseConfigText("REWARD_BOX_PERCENT 1,2");
        // Two new values replace the first two and leave the 30. Places outside the list, 3 and -1
        // here, give -1.
        Assert.Equal([1, 2, 30, -1, -1], new[] { 0, 1, 2, 3, -1 }.Select(K75PAM.Instant.RewardBoxPercent));
        // A load makes new settings instead of writing into the old ones, so whoever holds the
        // former instance still reads 10.
        Assert.Equal(10, before.RewardBoxPercent(0));
    }

    [Fact]
    public void ReadsTheFileOnFirstUseAndAgainAfterAPatch()
    {
        Assert.False(K75PAM.LoadConfig());
        Assert.Equal(5, K75PAM.Instant.PromoCharacterStatPercent(0));

        using var folder = new TemporaryFolder();
        using var other = new Host();
        // The file begins with a byte order mark.
        other.Assets.Root = Path.GetDirectoryName(folder.Write("BPConfig.txt", "\uFEFFIS_AWAKEN_CONTENTS_OPEN -1\r\n"));
        Assert.False(K75PAM.Verify());
        Assert.Equal(7, K75PAM.Instant.AwakeZero(7));
        folder.Write("BPConfig.txt", "IS_AWAKEN_CONTENTS_OPEN 0\r\n");
        Assert.True(K75PAM.LoadConfig());
        Assert.Equal(0, K75PAM.Instant.AwakeZero(7));
    }

    [Theory]
    [InlineData(0, 7, 12.5, 1.5)]
    [InlineData(2, 7, 12.5, 4.5)]
    [InlineData(5, 7, 12.5, 0)] // promotions beyond the fifth add nothing
    [InlineData(0, 8, 0, 0)]    // a character without skills
    public void SkillsFireMoreOftenWithPromotions(int promoGrade, int character, float chance, float added)
    {
        // The table holds tenths of a percent: 125 is 12.5, and 15 is 1.5 for each promotion.
        // Grade 0 already counts as one step, so grade 2 adds 3 * 1.5 = 4.5.
        tables.Put(new BS_BASE_CHARACTER_SKILL { Index = 7, AChance = 125, AChanceUpValue = 15 });
        Assert.Equal((chance, added), (K75PAM.Instant.MBCharacterSkillPercent(character), K75PAM.Instant.PromoCharacterSkillPercent(promoGrade, character)));
    }
}
