namespace Hourgate.Engine;

/// <summary>
/// Shows one of its node's children at a time: each child is a state, with whatever moves in it (tweens that play
/// when shown, flip-books, effects, figures). States are chosen by name, or by a number that counts them from 0.
/// </summary>
public sealed class StateAnimator : Component
{
    Node? current;
    float speed = 1;

    /// <summary>The state that shows; none before the first and after <see cref="Stop"/>.</summary>
    public string? State => current?.Name;

    /// <summary>The number of the state, -1 for none. Setting the one that shows lets it run on.</summary>
    public float Value
    {
        get => current?.SiblingIndex ?? -1;
        set
        {
            var index = (int)MathF.Round(value);
            if (index < 0 || index >= Node.Children.Count) Host.Log.WarnOnce($"{Node.Path}: no state {index}");
            else if (Node.Children[index] != current) Play(Node.Children[index]);
        }
    }

    /// <summary>The pace of all states' tweens and effects.</summary>
    public float Speed
    {
        get => speed;
        set
        {
            if (speed == value) return;
            speed = value;
            foreach (var tween in Node.GetAllBelow<Tween>(hidden: true)) tween.Speed = value;
            foreach (var particles in Node.GetAllBelow<Particles>(hidden: true)) particles.Speed = value;
            foreach (var beam in Node.GetAllBelow<Beam>(hidden: true)) beam.Speed = value;
            foreach (var book in Node.GetAllBelow<FlipBook>(hidden: true)) book.Speed = value;
        }
    }

    /// <summary>Shows a state from its beginning, also if it shows already.</summary>
    public void Play(string state)
    {
        if (Node.Find(state) is { } next) Play(next);
        else Host.Log.WarnOnce($"{Node.Path}: no state \"{state}\"");
    }

    /// <summary>Hides all states.</summary>
    public void Stop()
    {
        current = null;
        foreach (var child in Node.Children.ToArray()) child.SetActive(false);
    }

    // Layouts leave all states switched on.
    protected override void OnCreated() => Stop();

    void Play(Node state)
    {
        Stop();
        current = state;
        state.SetActive(true);
    }
}
