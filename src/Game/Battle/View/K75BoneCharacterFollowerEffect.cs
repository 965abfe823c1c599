using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>An effect that a figure carries: fire on a sword, sparks on a staff. It stands on the figure's node.</summary>
public sealed class K75BoneCharacterFollowerEffect : Component
{
    public enum FollowerEffectLayer { EffectDown = -1, EffectUp = 1 }

    // Layouts set these.
    public Node? Effect;
    public string attachBoneName = "";
    public FollowerEffectLayer effectLayerType = FollowerEffectLayer.EffectDown; // behind the figure, or before it
    public bool onlySkill, onlyDeath; // else it plays always, but for the death

    Figure? figure;
    K75MonoSpine? spine;
    K75MonoEffect? driver;
    Particles[] particles = [];

    protected override void OnCreated()
    {
        if (Effect == null) return;
        (figure, spine, driver) = (Node.Get<Figure>(), Node.GetOrAdd<K75MonoSpine>(), Effect.GetOrAdd<K75MonoEffect>());
        particles = [.. Effect.GetAllBelow<Particles>(hidden: true)];
        foreach (var part in particles) part.PlayOnShow = false;
        figure?.Started.Add(OnAnimStart);
    }

    protected override void OnEnabled() => Show(!onlySkill && !onlyDeath);

    protected override void OnLateFrame()
    {
        if (figure == null || spine == null || driver == null) return;
        spine.Carry(driver, attachBoneName, (int)effectLayerType);
        // A giant's fire is drawn as large as anybody's. What battles enlarge is the pooled node above the figure.
        var (own, fighter) = (Node.Scale, Node.Parent!.Scale);
        driver.Node.Scale = new(1 / (own.X * fighter.X), 1 / (own.Y * fighter.Y), 1);
    }

    void OnAnimStart(string name) => Show(onlySkill && name == "skill" || onlyDeath && name == "death" || !onlySkill && !onlyDeath && name != "death");

    void Show(bool isOn)
    {
        foreach (var part in particles)
            if (!isOn) part.Stop();
            else if (!part.IsActive) part.Play();
    }
}
