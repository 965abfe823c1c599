/*
 * Runs the story list over a lobby whose best stage is 61, where 4 of 8 episodes are reached. The
 * constructor sets the party, the lobby, the top stage and the story data, and opens the list
 * last, so tests start with it on screen. They tap titles, look at the film popup through Film,
 * and check that the battle behind pauses and that the count follows its progress.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class StoryListTests : GameTest
{
    readonly K75ModelManager models;

    public StoryListTests()
    {
        SampleParty.Fill(stage: 61, level: 50);
        SampleParty.OpenLobby(host);
        models = Models;
        models.mlAccount.Net_rs_accumulation_info(new() { topstageno = 61 });
        models.mlStory.Update_DefaultData();
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_STORY);
        host.Run(0.5f);
    }

    /// <summary>
    /// Null while no film is open; two films at once would make SingleOrDefault throw and so fail
    /// the test.
    /// </summary>
    static UI_PopupVideo? Film => Popups.OpenPopupList.OfType<UI_PopupVideo>().SingleOrDefault();

    [Theory]
    [InlineData("The Crack", true, true)]
    [InlineData("The First Milestone, Again", true, false)] // its stage is the best so far
    [InlineData("Noon since Spring", false, false)]
    public void WhatHasBeenReachedPlaysOverTheListWhileTheBattleWaits(string title, bool plays, bool isFull)
    {
        Assert.True(player.Sees("4 of 8 reached"));
        player.Tap(title);
        host.Run(0.5f);
        Assert.Equal((plays, plays), (Film != null, models.mlGame.MainBattlePause));
        if (!plays) return;
        Assert.Equal(isFull, Film!.Full!.IsActive);
        Assert.False(player.Sees("4 of 8 reached")); // the list would show around a film in its window
        // The back key peels off one layer at a time: the first press ends the film and leaves the
        // battle paused, the second closes the list and lets the battle go on.
        player.Key(Key.Escape);
        host.Run(0.5f);
        Assert.True(models.mlGame.MainBattlePause && player.Sees(title)); // he may want another one
        player.Key(Key.Escape);
        host.Run(0.5f);
        Assert.False(models.mlGame.MainBattlePause);
    }

    [Fact]
    public void AFilmThatAPatchHasBroughtPlaysInPlaceOfTheInstalledOne()
    {
        using var home = new TemporaryFolder();
        host.OpenUserFolder(home.Path);
        // The path where a patch would keep this episode. The file put there is seven seconds
        // long, so a length of 7 shows that it was played and not the installed film.
        var kept = ABDownManager.Instant.GetLocalExtraPatchPath(K75StoryModel.Episodes.Single(episode => K75Text.Get(episode.TitleLocalIndex) == "The First Milestone, Again").ContentsName!)!;
        Directory.CreateDirectory(Path.GetDirectoryName(kept)!);
        File.WriteAllText(kept, "scene 7\n  sprite bg-meadow-sky");
        player.Tap("The First Milestone, Again");
        host.Run(0.5f);
        Assert.Equal(7, Film!.kVideoViewer!.Length);
    }

    [Fact]
    public void TheListKeepsUpWithTheBattleBehindIt()
    {
        // The lowest opening stage not yet reached. The loop stops one short of it, where the
        // count must still be 4; the step of 2 then jumps over that stage, and its film must count
        // all the same.
        var next = K75StoryModel.Episodes.Select(episode => episode.OpenStage).Where(stage => stage > 61).Min();
        while (models.mlGame.PlayStage < next - 1) models.mlGame.IncPlayStage(1);
        Assert.True(player.Sees("4 of 8 reached"));
        models.mlGame.IncPlayStage(2); // past its film
        host.Run(0.1f);
        Assert.True(player.Sees("5 of 8 reached"));
    }
}
