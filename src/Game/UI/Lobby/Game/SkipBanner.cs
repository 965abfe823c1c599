using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tells for a moment that a knight has led past some stages, or that time runs fast. It is brief when the battle is.</summary>
public sealed class SkipBanner : Listener
{
    const float Hold = 0.6f, Rise = 54;

    // Bound by name from the layout.
    public Node? Banner;
    public UILabel? StageSkipLabel;

    protected override void OnCreated()
    {
        Events.Add(ReferenceManager.Instant.SkipStage, OnSkipStage);
        Events.Add(ReferenceManager.Instant.GameSpeed5X, OnGameSpeed5X);
    }

    void OnSkipStage(K75CharacterData knight) => Tell(K75Text.Get("100004", K75Text.Get(knight.table?.LocalNameIndex ?? 0), (int)knight.StageJump.Stages));
    void OnGameSpeed5X() => Tell(K75Text.Get("170014"));

    void Tell(string text)
    {
        if (Banner == null) return;
        StageSkipLabel.SetText(text);
        Banner.Show();
        var speed = Journey.GetFinalGameSpeedValue();
        var haste = Math.Max(1, 0.7f * speed);
        Banner.Get<TweenPosition>()?.Rewind();
        TweenAlpha.Start(Banner, 0.6f / speed + 0.6f / haste, 0, 1, Curve.EaseIn).Ended.Once(() =>
        {
            TweenAlpha.Start(Banner, 0.8f / haste, 1, 0, Curve.EaseOut).Delay = Hold;
            TweenPosition.Start(Banner, 0.8f / haste, Vec3.Zero, new(0, Rise, 0), Curve.EaseOut).Delay = Hold;
        });
    }
}
