/*
 * Shows each knight who can awaken on both pages of one popup and compares how high the tabs
 * stand.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What promotions and awakenings bring, behind tabs.</summary>
public sealed class PromotionInfoTests : GameTest
{
    [Fact]
    public void TheTabsStayWhereTheyAre()
    {
        SampleParty.Fill(stage: 12, level: 12, [.. Enumerable.Range(1, 60)]);
        SampleParty.OpenLobby(host);
        var popup = Popups.RequestOpenPopUpUI<UI_PopupKnightPromoInfo>(UI_TYPE.UI_POPUP_KNIGHT_PROMO_INFO)!;
        host.Run(0.5f); // it has grown to its size
        // The query is lazy and runs knight by knight inside ToHashSet. Each step refills the same
        // popup and lets it settle before measuring, so one differing height makes a second entry.
        var heights = from knight in Characters.Knights where knight.CanEverAwaken from page in new[] { 0, 1 } select HeightOfTabs(knight, page);
        Assert.Single(heights.ToHashSet());

        float HeightOfTabs(K75CharacterData knight, int page)
        {
            popup.SetData(knight, page);
            host.Run(0.1f);
            return popup.tabCon!.Node.WorldPosition.Y;
        }
    }
}
