/*
 * Checks that the boards of feats after a dungeon and after a duel show the right knights in the
 * right order. Each test builds its own party and lobby, opens the result popup and compares the
 * portraits found below the board with the list behind it.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What everybody has done in a dungeon.</summary>
public sealed class FeatBoardTests : GameTest
{
    [Theory]
    [InlineData(6)]
    [InlineData(7)]
    public void EverybodyIsOnItOnce(int count)
    {
        // Knights numbered 1 to count; with listsParty they must stand in the list before any has
        // done a thing.
        SampleParty.Fill(stage: 12, level: 12, [.. Enumerable.Range(1, count)]);
        SampleParty.OpenLobby(host);
        var feats = new KnightFeats();
        feats.Begin(listsParty: true);
        var board = Popups.RequestOpenPopUpUI<UI_PopupDungeonResult>(UI_TYPE.UI_POPUP_DUNGEON_RESULT)!.Board!;
        board.SetData(feats.All);
        host.Run(0.5f);
        Assert.Equal(count, feats.All.Count);
        Assert.Equal(feats.All.Select(feat => feat.Knight), board.Node.GetAllBelow<DungeonDamageInfoView>().Select(feat => feat.Portrait!.Knight));
    }

    [Fact]
    public void ADuelTellsOfTheFiveWhoDidMost()
    {
        SampleParty.Fill(stage: 12, level: 12, [.. Enumerable.Range(1, 7)]);
        SampleParty.OpenLobby(host);
        Duels.PvPBattleStart(new() { nickname = "Rye" });
        var popup = Popups.RequestOpenPopUpUI<UI_PopupPvPResult>(UI_TYPE.UI_PVP_RESULT_POPUP)!;
        popup.SetData(isWin: true);
        host.Run(0.5f);
        // The list keeps all seven, while the board is held to the first five in the same order.
        Assert.Equal(7, Duels.DamageAmounts.Count);
        Assert.Equal(Duels.DamageAmounts.Take(5).Select(feat => feat.Knight), popup.Board!.Node.GetAllBelow<DungeonDamageInfoView>().Select(feat => feat.Portrait!.Knight));
    }
}
