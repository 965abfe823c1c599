using Hourgate.Engine;

namespace Hourgate.Dev;

static class EffectShots
{
    /// <summary>Every effect of the content over time, on the battle's sand and on the dimmed ground of popups.</summary>
    [Shot("effects", After = 0.06f, Frames = 6, Every = 0.12f)]
    static void Effects(Host host)
    {
        const int Columns = 3, Width = 240, Height = 288;
        string[] onPopups = ["confetti", "coin-burst", "level-up", "reward-rays", "summon"];
        var i = 0;
        foreach (var effect in host.Effects.All.OrderBy(effect => onPopups.Contains(effect.Name)))
        {
            var cell = new Node(effect.Name, host.SceneRoot) { Position = new(i % Columns * Width - 240, 576 - i / Columns * Height) };
            var ground = cell.Add<UISprite>();
            (ground.SpriteName, ground.Width, ground.Height, ground.Depth) = ("white", Width, Height, -1);
            ground.Colour = Colour.FromRgb(onPopups.Contains(effect.Name) ? 0x3a2f52 : 0xeedcae);
            new Node("Effect", cell).Add<Particles>().Effect = effect.Name;
            i++;
        }
    }
}
