using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shows for a while how much health is left to whoever was struck or healed.</summary>
public sealed class K75CharacterHealthBarManager : BattleOverlay<K75CharacterHealthBar>
{
    [Layout(Folder)] const string Layout = "HealthBar";

    /// <summary>Of the player's time, however fast the battle runs.</summary>
    public const float Seconds = 3;

    protected override string Mark => Layout;
    protected override int? Order => GameRenderLayer.K75MBUILOrder;

    protected override void Listen(K75UIActionManager events)
    {
        Events.Add(events.show_hp, ShowHealthBar);
        Events.Add(events.die_action, DieEntity);
    }

    protected override void OnLateFrame()
    {
        for (var i = Shown.Count - 1; i >= 0; i--)
            if (!Shown[i].Advance(Host.Clock.Delta, HeadOf(Shown[i].Of))) Hide(i);
    }

    void ShowHealthBar(HealthAction health)
    {
        if (!IsOn || health.Entity is not K75Character fighter || fighter.CharAttr.charData.characterType == CharacterType.HERO) return;
        // The boss of a raid has his health at the top of the screen.
        if (Battle == K75BattleType.RaidBattle && fighter.CharAttr is { myChar: false, monsterGrade: StageMonsterGrade.BOSS }) return;
        var known = Find(fighter);
        if ((known < 0 ? Take() : Shown[known]) is not { } bar) return;
        bar.Show(fighter, HeadOf(fighter), health.Total, health.Current);
        if (known < 0) Shown.Add(bar);
    }

    void DieEntity(K75Entity entity)
    {
        if (Find(entity) is >= 0 and var bar) Hide(bar);
    }

    int Find(K75Entity entity)
    {
        for (var i = 0; i < Shown.Count; i++)
            if (Shown[i].Of == entity) return i;
        return -1;
    }
}
