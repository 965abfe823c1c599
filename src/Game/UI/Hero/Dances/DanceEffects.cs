using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What dances in progress do, over the battle.</summary>
public sealed class DanceEffects : Component
{
    public DanceEffectView[] views = []; // bound by name from the layout

    protected override void OnEnabled() => Show();
    protected override void OnFrame() => Show();

    void Show()
    {
        var buffs = Models.mlHeroDance.AppliedBuffs;
        for (var i = 0; i < views.Length; i++)
        {
            views[i].Show(i < buffs.Count);
            if (i < buffs.Count) views[i].SetData(buffs[i]);
        }
    }
}
