/*
 * Stages raid battles and the events in them. Open fills a party, starts a raid through
 * SampleParty and returns its screen; the shots then run the host until the fight is under way and
 * send made-up server answers for upgrades and the end. Victory or defeat is told by RaidEndBattle
 * and not awaited from the fight.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>A battle in a guild's raid, with all that lies over it.</summary>
static class RaidBattleShots
{
    [Shot("raid-battle", After = 0.8f, Frames = 3, Every = 0.4f, Landscape = true)]
    static void Start(Host host) => Open(host, RaidRarityType.Rare);

    [Shot("raid-battle-meter", After = 12, Frames = 2, Every = 5, Landscape = true)]
    static void Meter(Host host)
    {
        var screen = Open(host, RaidRarityType.Legend, healthLeft: 0.64);
        host.Run(1);
        screen.Meter!.Node.GetBelow<UIButton>()!.Clicked.Call(screen);
    }

    [Shot("raid-upgrade", After = 0.3f, Frames = 2, Every = 0.5f, Landscape = true)]
    static void Upgrade(Host host)
    {
        Open(host, RaidRarityType.Epic);
        host.Run(8);
        // This upgrade succeeds; the one 2.5 seconds later leaves success unset and so stands for
        // a failure. The pictures follow the second.
        Raids.RaidEnchant(new() { type = 0, success = 1, newlevel = 4, enchantpoint = 1 });
        host.Run(2.5f);
        Raids.RaidEnchant(new() { type = 2, newlevel = 10, enchantpoint = 0 });
    }

    [Shot("raid-anger", After = 0.4f, Frames = 5, Every = 0.5f, Landscape = true)]
    static void Anger(Host host)
    {
        Open(host, RaidRarityType.Rare);
        SampleParty.NobodyFalls();
        host.Run(9);
        // Failed upgrades are reported until anger passes 1, then the host steps until it is back
        // at 1 or below, and the pictures start from that moment. The loops end only if anger
        // rises with failures and falls with time.
        var monsters = RaidScene.Instant!.Monsters;
        while (monsters.Anger <= 1) monsters.UIRaidBuffUpgradeFail();
        while (monsters.Anger > 1) host.Step();
    }

    [Shot("raid-pause", After = 0.5f, Landscape = true)]
    static void Pause(Host host)
    {
        Open(host, RaidRarityType.Epic);
        host.Run(6);
        ReferenceManager.Instant.RaidBackButtonPause.Call(host);
    }

    [Shot("raid-lost", After = 1, Landscape = true)]
    static void Lost(Host host)
    {
        Open(host, RaidRarityType.Epic, healthLeft: 0.4);
        host.Run(20);
        // Changed after the twenty seconds, so the fight runs on the old levels and only what
        // follows meets 120.
        foreach (var knight in Characters.Knights) knight.upgradeLv = 120;
        Raids.RaidEndBattle(new() { rewardguildcoin = 10 });
        host.Run(1);
    }

    [Shot("raid-won", After = 2.2f, Frames = 2, Every = 2, Landscape = true)]
    static void Won(Host host)
    {
        // With a ten-thousandth of its health left, the boss has little to lose in the eight
        // seconds before the win is announced.
        Open(host, RaidRarityType.Legend, healthLeft: 1e-4);
        host.Run(8);
        Raids.RaidEndBattle(new() { iswin = 1 });
    }

    static UI_Raid Open(Host host, RaidRarityType rarity, double healthLeft = 1)
    {
        SampleParty.Fill(stage: 60, level: 20);
        SampleParty.OpenLobby(host);
        SampleParty.StartRaid(rarity, healthLeft, bossLevel: 12);
        Screens.SetActiveUI(goToMainBattle: false);
        return (UI_Raid)Screens.RequestOpenUI(UI_TYPE.UI_RAID)!;
    }
}
