namespace Hourgate.Engine;

/// <summary>
/// What a moving node leaves behind it for a while. Showing the node begins anew, so that what comes from a pool drags
/// nothing across the field.
/// </summary>
public abstract class Wake : SpriteWidget
{
    protected const int Room = 128;

    readonly double[] times = new double[Room];
    int newest = -1;
    double time;

    /// <summary>How long each piece stays.</summary>
    public float Seconds { get; set; } = 0.3f;

    /// <summary>The colour of what is oldest; none: that of what is new. Either way it fades.</summary>
    public Colour? EndColour { get; set; }

    /// <summary>How fast its time runs. At 0 it stays as it is.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Pieces that are still there.</summary>
    protected int Count { get; private set; }

    public void Clear() => (Count, newest) = (0, -1);

    protected internal override Box Extent => default;

    protected override void OnEnabled() => Clear();

    /// <summary>Lets time pass, and forgets what is too old.</summary>
    protected void Pass(float seconds)
    {
        time += seconds;
        while (Count > 0 && time - TimeOf(Count - 1) > Seconds) Count--;
    }

    /// <summary>The place for a new piece, in a list of <see cref="Room"/>.</summary>
    protected int Add()
    {
        newest = (newest + 1) % Room;
        times[newest] = time;
        Count = Math.Min(Count + 1, Room);
        return newest;
    }

    /// <summary>The place of a piece by age, the newest first.</summary>
    protected int PlaceOf(int index) => (newest - index + Room) % Room;

    protected double TimeOf(int index) => times[PlaceOf(index)];

    /// <summary>The part that is left of the life of what came then.</summary>
    protected float Left(double then) => Math.Clamp(1 - (float)((time - then) / Seconds), 0, 1);

    protected Ink InkFor(float left, float alpha) => new(Colour.Lerp(EndColour ?? Colour, Colour, left), alpha * left, Glows);
}
