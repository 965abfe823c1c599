/*
 * Checks the lookups in GeneralUtils that turn grades, kinds and ranks into names, sprites and
 * colours. Known values are compared directly; for values outside a list the tests also check the
 * fallback and whether a complaint is raised. Such a complaint is read from the popup on screen
 * through Complaint, and null there means that the lookup fell back in silence.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Names, sprites and colours by grade and kind, in the game as it is built.</summary>
public sealed class ChoiceTests : GameTest
{
    /// <summary>
    /// Set before any lookup runs, so that each test works under the same server type.
    /// </summary>
    public ChoiceTests() => PlayerSetting.Instant.ServerType = PlayerSetting.ServerTypes.Test;

    /// <summary>
    /// The first line of the popup's text, or null if no popup is there.
    /// </summary>
    string? Complaint => MonoObject.Find<GenericPopup>()?.PopupText!.Text.Split('\n')[0];

    /// <summary>
    /// The three lookups disagree on letters: grade 4 is "Epic" and RANK S but has the frame ending
    /// in r, and grade 5 the reverse. Swapping them to match would change what players see.
    /// </summary>
    [Theory]
    [InlineData(1, "", "[829da6]RANK C[-]", "ui_namecard_line_c")]
    [InlineData(4, "Epic", "[9747f3]RANK S[-]", "ui_namecard_line_r")] // ranks and frames swap R and S
    [InlineData(5, "Legend", "[d60b58]RANK R[-]", "ui_namecard_line_s")]
    [InlineData(6, "Myth", "[d60b58]RANK SR[-]", "ui_namecard_line_sr")]
    public void Grades(int grade, string word, string rank, string frame)
    {
        Assert.Equal((word, rank, frame),
            (GeneralUtils.CharGradeText((knightgradeType)grade), GeneralUtils.CharGradeNewText((knightgradeType)grade), GeneralUtils.GradeFrameSprite(grade)));
        Assert.Null(Complaint);
    }

    /// <summary>
    /// Each row holds a call, its fallback and the complaint, if any. The call is wrapped so that
    /// it runs inside the test, when the game is set up. Fallbacks differ: artifact tab 5 returns
    /// to the icon of slot 1 and complains, while display icon 5 simply counts on to 6.
    /// </summary>
    public static TheoryData<Func<object?>, object?, string?> Strangers => new()
    {
        { () => GeneralUtils.GradeFrameSprite(0), "ui_namecard_line_c", "GradeFrameSprite: no such grade" },
        { () => GeneralUtils.GradeFrameSprite(int.MinValue), "ui_namecard_line_c", "GradeFrameSprite: no such grade" },
        { () => GeneralUtils.CharGradeNewText((knightgradeType)7), "Advanced", "CharGrade: no grade 7" },
        { () => GeneralUtils.CharAreaName(CharacterArea.NONE), "Humans", "CharAreaName: no such people" },
        { () => GeneralUtils.CharAreaSprite(CharacterArea.NONE), "ui_icon_basic_09", null },
        { () => GeneralUtils.CharAreaSpriteBG(CharacterArea.NOT_USE_AFRICA), "", null },
        { () => GeneralUtils.GetSysTargetString(SysEffectTargetType.PVP_ALL), null, null },
        { () => GeneralUtils.GetCharRarityTextSprite(1), "ui_character_rating_01normal", null },
        { () => GeneralUtils.RuneStarSpriteName(0), "", null },
        { () => GeneralUtils.RuneStatusType_SpriteName(6), "None", null },
        { () => GeneralUtils.RuneTypeName((RuneEquipmentType)6), "6", "RuneTypeName: no such kind of rune" },
        { () => GeneralUtils.ArtifactTabOnIconSprite(5), "gui_relic_tab_on_1_icon", "ArtifactTabOnIconSprite: no such slot" },
        { () => GeneralUtils.ArtifactDisplayIconSprite(5), "gui_relic_display_6_icon", null },
        { () => GeneralUtils.GetGuildEmblemSprite(-1), "ui_clanemblem_01", null },
        { () => GeneralUtils.RaidImmunityTypeSprite(SysEffectType.VELISH_DAMAGE_RESIST), "gui_text_velishimmune", null },
        { () => GeneralUtils.RaidImmunityTypeSprite(SysEffectType.HEALING), "gui_text_physicalimmune", "RaidImmunityTypeSprite: HEALING is no resistance" },
        { () => GeneralUtils.CharGradeLabelOutlineColor(7), Colour.FromRgb(0x3a490b), "CharGradeLabelOutlineColor: no such grade" },
        { () => GeneralUtils.RaidResultTypeColor(K75RaidModel.RankingCurrentResultType.InProgress), Colour.FromRgb(0x5bf0d5), null },
        { () => GeneralUtils.MarketPurchaseLimitString(MarketPurchaseLimitType.Unlimited), "", null },
    };

    /// <summary>
    /// The order in the tuple matters: ask() runs first, and Complaint then reads the popup it may
    /// have raised. The rows are not listed at discovery, as delegates can't be stored as test
    /// data.
    /// </summary>
    [Theory, MemberData(nameof(Strangers), DisableDiscoveryEnumeration = true)]
    public void WhatAListDoesNotKnow(Func<object?> ask, object? fallback, string? complaint) => Assert.Equal((fallback, complaint), (ask(), Complaint));

    /// <summary>
    /// Tens and units are joined, so 19 is X and IX. Rank 0 gives an empty text, not a complaint.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(9, "IX")]
    [InlineData(10, "X")]
    [InlineData(19, "XIX")]
    [InlineData(20, "XX")]
    public void RanksOfRunes(int rank, string roman) => Assert.Equal(roman, GeneralUtils.GetRuneRankTORoam(rank));

    /// <summary>
    /// Two different grades are joined with the lower first, so 5 and 4 give 45 just as 4 and 5 do.
    /// Equal grades appear once, and a choice of heroes goes by the second grade alone.
    /// </summary>
    [Theory]
    [InlineData(MailType.MSGTYPE_GACHA_HERO_ITEM, 4, 5, true, "gui_reward_equgacha_45_icon_large")]
    [InlineData(MailType.MSGTYPE_GACHA_ARTIFACT, 5, 4, false, "gui_reward_relicgacha_45_icon")]
    [InlineData(MailType.MSGTYPE_GACHA_CHARACTER, 3, 3, false, "gui_reward_herogacha_3_icon")]
    [InlineData(MailType.MSGTYPE_SELECT_CHARACTER, 0, 4, false, "gui_reward_heropick_4_icon")]
    public void PrizesInTheMail(MailType type, int grade1, int grade2, bool large, string sprite)
    {
        Assert.Equal(sprite, GeneralUtils.MailIconSprite(type, CurrencyType.NONE, grade1, grade2, large));
        // A well-formed name is not enough: the sprite must also exist among those loaded.
        Assert.True(host.Sprites.Has(sprite));
    }

    /// <summary>
    /// Both prefixes are accepted. Eight digits include the opacity, 80 being 128 of 255; with
    /// seven the odd digit is dropped and the colour is opaque. Fewer than six digits, or letters
    /// that are no hex, give white.
    /// </summary>
    [Theory]
    [InlineData("#FF000080", 1, 0, 0, 128 / 255f)]
    [InlineData("0x00FF00", 0, 1, 0, 1)]
    [InlineData("#0000FF8", 0, 0, 1, 1)] // half an opacity is none
    [InlineData("#12345", 1, 1, 1, 1)]
    [InlineData("golden", 1, 1, 1, 1)]
    public void ColoursInHex(string hex, float r, float g, float b, float a)
    {
        Assert.Equal(new(r, g, b, a), GeneralUtils.HexToColor(hex));
        // Takes out just the complaints about this very text, so any other complaint stays in the
        // list.
        complaints.RemoveAll(text => text.EndsWith($"not \"{hex}\"", StringComparison.Ordinal));
    }

    [Fact]
    public void ColoursOfNames()
    {
        // The result has no prefix and no opacity, and its letters are capitals.
        Assert.Equal("44ABE1", GeneralUtils.ColorToHex(GeneralUtils.RaidRarityTypeColor(RaidRarityType.Rare)));
        Assert.Equal(GeneralUtils.UniqueColor, GeneralUtils.NameColor(new() { IsUnique = true }, isSetName: true));
        // Makes user 7 the player, so the same call colours name 7 as his own and name 8 as
        // another member's.
        Models.mlAccount.userid = 7;
        var label = new Node("Name", host.SceneRoot).Add<UILabel>();
        GeneralUtils.GuildNameLabelColor(label, 7);
        Assert.Equal(GeneralUtils.MyColor, label.Colour);
        GeneralUtils.GuildNameLabelColor(label, 8);
        Assert.Equal(GeneralUtils.MemberColor, label.Colour);
    }
}
