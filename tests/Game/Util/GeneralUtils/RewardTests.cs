/*
 * Checks how rewards are described and to whom they go. RewardString picks a table by mail type
 * and draws name, rank and picture from it; CheckRank decides whether a place or a rate falls into
 * a reward band; IsObtainNewCharacter follows a knight through its later forms. Each test fills
 * its own tables, which Dispose clears away with the host.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.MailType;

namespace Hourgate.Tests.Game;

public sealed class RewardTests : IDisposable
{
    readonly TestTables tables = new();

    public void Dispose() => tables.Dispose();

    /// <summary>
    /// The parameter is an index into the table that belongs to the mail type. A missing row leaves
    /// texts empty, but boxes and tickets keep their general name and get rank "0".
    /// </summary>
    [Theory]
    [InlineData(MSGTYPE_PROPERTY, 2, "", "Diamonds", "diamond")]
    [InlineData(MSGTYPE_GACHA_HERO_ITEM, 1, "3~5", "185009", "box")]
    [InlineData(MSGTYPE_GACHA_HERO_ITEM, 2, "4", "185009", "other")]
    [InlineData(MSGTYPE_GACHA_HERO_ITEM, 3, "0", "185009", "")] // in no table
    [InlineData(MSGTYPE_GACHA_HERO_ITEM, 9, "6", "Special: 185009", "")]
    [InlineData(MSGTYPE_SELECT_CHARACTER, 1, "5~6", "185022", "ticket")]
    [InlineData(MSGTYPE_SELECT_CHARACTER, 9, "0", "185022", "")] // the box of that number is another thing
    [InlineData(MSGTYPE_HERO_ITEM, 1, "", "Helmet", "helmet")]
    [InlineData(MSGTYPE_HERO_ITEM, 2, "", "", "")]
    [InlineData(MSGTYPE_RUNE, 1, "", "", "")]
    [InlineData(MSGTYPE_SUMMON_KNIGHT, 1, "", "Promised", "altar")]
    [InlineData(MSGTYPE_SUMMON_KNIGHT, 2, "", "", "")]
    [InlineData(MSGTYPE_NORMALMSG, 1, "", "", "")]
    public void ARewardHasNameRankAndPicture(MailType type, int parameter, string rank, string name, string icon)
    {
        tables.Host.Texts.Set("228", "Special: {0}");
        tables.Host.Texts.Set("70", "Diamonds");
        tables.Host.Texts.Set("71", "Helmet");
        tables.Put(new CurrencyIconData_Info { Index = 2, LocalIndex = 70, NormalName = "diamond" });
        tables.Host.Texts.Set("72", "Promised");
        tables.Put(new SummonData_Info { Index = 1, LocalIndex = 72, IconName = "altar" });
        tables.Put(new BS_BASE_EQUIPMENT_ITEM { Index = 1, EquipmentLocalIndex = 71, IconName = "helmet" });
        // Each triple is rank, box number and picture. Box 1 spans ranks 3 to 5 and so reads
        // "3~5", box 2 has only rank 4 and reads "4". The picture is that of the box's first row;
        // "no" marks those that must not be taken. Param2 = 1 on the last row brings the "Special"
        // wording.
        tables.Put(new[] { (3, 1, "box"), (5, 1, "no"), (3, 1, "no"), (4, 2, "other"), (4, 2, "no") }
            .Select((row, i) => new BS_BASE_GACHA { Index = i, Rank = (sbyte)row.Item1, GachaIndex = row.Item2, Icon = row.Item3 }).Append(new() { Index = 9, Rank = 6, GachaIndex = 9, Param2 = 1 }));
        // The higher rank comes first here, yet the text must read "5~6": the rows are not relied
        // on to be sorted.
        tables.Put(new BS_BASE_PICK_TICKET { Index = 1, PickIndex = 1, Rank = 6, UIListIconName = "ticket" }, new BS_BASE_PICK_TICKET { Index = 2, PickIndex = 1, Rank = 5 });
        // The currency is set to NONE on the result, so it takes no part in the comparison.
        Assert.Equal(new RewardText(rank, name, icon), GeneralUtils.RewardString(type, parameter) with { Currency = CurrencyType.NONE });
    }

    [Fact]
    public void ARankedRewardIsCalledByRankAndName()
    {
        // The text places the name before the rank, which proves that the arguments go by number.
        // Without a rank the name stands alone.
        tables.Host.Texts.Set("185024", "{1} of rank {0}");
        Assert.Equal(("Box of rank 4", "Helmet"), (new RewardText("4", "Box").NameWithRank, new RewardText("", "Helmet").NameWithRank));
    }

    /// <summary>
    /// Positive bounds are places and include both ends; an end of 10 with start 0 covers place 3.
    /// Negative bounds are percentages: -10 to -20 covers rates above 0.1 up to and including 0.2,
    /// so neighbouring bands do not overlap. isPercent is true only when a rate was covered.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 5, 5, true, false)]
    [InlineData(4, 0, 5, 10, false, false)]
    [InlineData(3, 0, 1, 3, true, false)]
    [InlineData(4, 0.5f, 1, 3, false, false)]
    [InlineData(3, 0, 0, 10, true, false)]
    [InlineData(0, 0.15f, -10, -20, true, true)]
    [InlineData(0, 0.1f, -10, -20, false, false)]
    [InlineData(0, 0.2f, -10, -20, true, true)]
    [InlineData(0, 0.3f, 0, -5, false, false)] // without a place, and behind the band that starts at the top
    [InlineData(0, 0.05f, 0, -5, true, true)]
    public void ABandCoversPlacesOrRates(int place, float rate, int start, int end, bool isCovered, bool byRate)
    {
        Assert.Equal(isCovered, GeneralUtils.CheckRank(place, rate, start, end, out var isPercent));
        Assert.Equal(byRate, isPercent);
    }

    /// <summary>Whoever has the promoted or the awakened knight has the knight; soul stones alone are none.</summary>
    [Theory]
    [InlineData(1, false, false)]
    [InlineData(2, false, false)]
    [InlineData(3, false, false)]
    [InlineData(1, true, true)]
    [InlineData(4, false, true)]
    public void AKnightIsNewUntilOneOfItsFormsIsOwned(int held, bool onlySoulStone, bool isNew)
    {
        // Knight 1 is promoted to 2, and 2 awakens to 3, so the search has to follow both kinds of
        // link, one after the other.
        tables.Put(
            new BS_BASE_CHARACTER { Index = 1, Type = CharacterType.UNIT, _Transformer = 2 }, new BS_BASE_CHARACTER { Index = 2, Type = CharacterType.UNIT, AwTransformer = 3 },
            new BS_BASE_CHARACTER { Index = 3, Type = CharacterType.UNIT });
        Assert.True(GeneralUtils.IsObtainNewCharacter(1));
        // Knight 4 is in no chain with 1, so holding it changes nothing.
        Characters.dicTableChar[held] = new() { onlySoulStone = onlySoulStone };
        Assert.Equal(isNew, GeneralUtils.IsObtainNewCharacter(1));
    }
}
