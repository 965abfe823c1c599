/*
 * Checks which sound or music follows from a call, a tap or a popup. JukeBox has to be loaded and
 * given a few frames before effects can be heard; after that the tests read what the host's sound
 * device is playing. Inputs without a sound must stay silent, while an unknown name is reported.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class SoundShortcutTests : GameTest
{
    /// <summary>
    /// The calls are wrapped in actions because they must run inside the test, after JukeBox has
    /// loaded, and not while this list is built.
    /// </summary>
    public static TheoryData<Action, string> Effects => new()
    {
        { () => GeneralUtils.PlayButtonClickSound_Type2(8), "cvsnd_UI_agent_changeName" },
        { () => GeneralUtils.PlayButtonClickSound_Type2(9), "" },
        { () => GeneralUtils.PlayButtonClickSound_Type2(-1), "" },
        { () => GeneralUtils.PlayContentSuccessSound(1), "cvsnd_UI_victory_SpMisstion" },
        { () => GeneralUtils.PlaySecretFileSound(3), "cvsnd_UI_Collection_UP" },
        { () => GeneralUtils.PlayGodAppearCutSceneSound(3), "KAVRO75_GOD3_AP" },
        { () => GeneralUtils.PlayGodAppearCutSceneSound(0), "" },
        { GeneralUtils.PlayPopupCloseSound, "cvsnd_UI_popup_close" },
    };

    /// <summary>
    /// Actions can't be serialized, so the cases are listed only when the test runs.
    /// </summary>
    [Theory, MemberData(nameof(Effects), DisableDiscoveryEnumeration = true)]
    public void EachMomentHasItsSound(Action play, string id)
    {
        JukeBox.Instant.Load();
        host.Run(3); // one a frame gets ready
        play();
        Assert.Equal(id, Heard);
    }

    /// <summary>
    /// Joins every effect that is playing now, so a second, unwanted sound would fail a comparison
    /// as well.
    /// </summary>
    string Heard => string.Join(' ', host.Sounds.Effects.Where(effect => host.Sounds.Effect(effect)!.IsPlaying));

    [Fact]
    public void WhatIsPressedAnswersWithASound()
    {
        JukeBox.Instant.Load();
        var layout = Build("column - 400x400\n  button Buy \"Buy\"\n  check-box Agree \"I agree\"");
        host.Run(3);
        player.Tap("Buy");
        Assert.Equal("cvsnd_UI_button_touch", Heard);
        // Lets the touch sound end; otherwise Heard would name both sounds after the next tap.
        host.Run(1);
        player.Tap("I agree");
        Assert.Equal("ui_toggle", Heard);
        host.Run(1);
        // A disabled button still lies under the tap but must not answer.
        layout.Find<UIButton>("Buy")!.IsEnabled = false;
        player.Tap("Buy");
        Assert.Equal("", Heard);
    }

    [Fact]
    public void BattlesPlayTheirSoundsSideBySide()
    {
        JukeBox.Instant.Load();
        JukeBox.Instant.PlayAudioSource("cast_fire", volume: 0.5f);
        JukeBox.Instant.PlayAudioSource("hit_blade");
        JukeBox.Instant.PlayAudioSource(""); // a skill without one
        Assert.Empty(complaints);
        // A misspelled name starts nothing and yields one complaint that names it, unlike the
        // empty name above.
        JukeBox.Instant.PlayAudioSource("hit_bladee");
        Assert.Contains("hit_bladee", Assert.Single(complaints));
        complaints.Clear();
        // Two voices play at once, each at its own volume, with 1 as the default. The empty and
        // the unknown name added none.
        Assert.Equal([0.5f, 1], host.Sounds.Playing.Select(voice => voice.Volume));
    }

    [Fact]
    public void MusicGoesOnWithoutEnd()
    {
        JukeBox.Instant.Load();
        GeneralUtils.PlayBgmRaid();
        Assert.Equal("BGM_02", host.Sounds.Music);
        // Music is a single voice that loops.
        Assert.True(Assert.Single(host.Sounds.Playing).Loop);
    }

    /// <summary>
    /// Verify tells whether a JukeBox exists without making one. Closing a popup must not create
    /// it, for instance while the game shuts down; opening one does.
    /// </summary>
    [Fact]
    public void AClosingPopupStartsNoSoundPlayer()
    {
        GeneralUtils.PlayPopupCloseSound();
        Assert.False(JukeBox.Verify());
        GeneralUtils.PlayPopupOpenSound();
        Assert.True(JukeBox.Verify());
    }
}
