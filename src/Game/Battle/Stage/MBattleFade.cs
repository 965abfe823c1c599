using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The curtain before the field: it falls as a battle ends, and lifts as the next one begins.</summary>
public sealed class MBattleFade : Listener
{
    const float LiftSeconds = 0.6f;

    MBattleScene scene = null!;
    UISprite curtain = null!;

    protected override void OnCreated()
    {
        (scene, curtain) = (Node.GetAbove<MBattleScene>()!, Node.Get<UISprite>()!);
        curtain.SortingOrder = GameRenderLayer.K75FadeLOrder;
        Events.Add(K75UIActionManager.Instant.main_battle_in, _ => curtain.Alpha = 1);
    }

    protected override void OnLateFrame()
    {
        // It must be down when the next field comes, however fast the battle runs, but late enough to see the gate fall.
        // Behind a dungeon's result it stays down.
        if (scene.SceneState == MBSceneState.BattleOut) curtain.Alpha = scene.BattleTransitionTimer is { isActive: true, Progress: var way } ? way * way : 1;
        // The next scenery comes from the disk, and would pop up.
        else if (curtain.Alpha > 0 && !Host.Sprites.AreComing) curtain.Alpha -= Host.Clock.Delta / LiftSeconds * Journey.GetFinalGameSpeedValue();
    }
}
