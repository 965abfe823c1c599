using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What a battle brings besides the next stage.</summary>
static class SpoilsShots
{
    /// <summary>Somebody falls, and what he had flies to the purse.</summary>
    [Shot("battle-coins", After = 0.1f, Frames = 12, Every = 0.2f, Width = 720, Height = 630)]
    static void Coins(Host host)
    {
        Fight(host);
        var hasFallen = false;
        K75UIActionManager.Instant.die_action.Add(entity => hasFallen |= entity is K75Character { CharAttr.myChar: false });
        while (!hasFallen) host.Step();
    }

    /// <summary>It comes, clear of all that lies over the battle, and opens as if somebody had tapped it and the server had given what is in it.</summary>
    [Shot("battle-chest", After = 2.2f, Frames = 6, Every = 0.3f)]
    static void Chest(Host host)
    {
        LobbyShots.Lobby(host);
        var chest = host.SceneRoot.GetBelow<MBattleRewardBox>()!;
        while (!chest.Chest!.Node.IsActive) host.Step();
        var gold = new BigDecimal(48_250).ToDoubleNoScale();
        chest.Chest.KeyEvent.Add(_ =>
        {
            chest.Burst.Show();
            NetworkEvent.Instance.Call(new rs_purchase_item { shopIndex = Products.BoxGold, purchaseItemAmount = [gold] });
        });
        chest.After(2.7f, () => chest.Chest.Play("success2", false));
    }

    [Shot("battle-talk", After = 8, Frames = 4, Every = 1.5f, Width = 720, Height = 630)]
    static void Talk(Host host)
    {
        Fight(host);
        var hero = host.SceneRoot.GetBelow<K75charHeroDialogueManager>()!;
        hero.After(4, () => hero.SetState(HeroDialogueActionType.DIALOGUE_STANDARD));
    }

    static void Fight(Host host)
    {
        SampleParty.Fill(stage: 12, level: 12);
        BattleShots.Open(host);
    }
}
