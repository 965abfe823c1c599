namespace Hourgate.Engine;

/// <summary>
/// The virtual screen: 720 × 1440 units upright, 1440 × 720 lying, its centre at the origin. The window shows it
/// whole, with bars where the shapes differ.
/// </summary>
public sealed class Screen
{
    const int Short = 720, Long = 1440;

    public bool IsLandscape { get; set; }

    public int Width => IsLandscape ? Long : Short;
    public int Height => IsLandscape ? Short : Long;
    public Box Area => Box.Around(Width, Height);

    /// <summary>Pixels of the window per unit. Text is drawn for this size, so that it stays sharp.</summary>
    public float PixelsPerUnit { get; internal set; } = 1;
}
