namespace Hourgate.Engine;

public sealed partial class Host
{
    public Assets Assets => field ??= new(Log);

    /// <summary>
    /// Opens the built content in a folder; once more after a patch, which may replace any of it. What is broken or
    /// missing is logged, and the game goes on.
    /// </summary>
    public void LoadContent(string root)
    {
        Assets.Root = root;
        // Each kind of content reads its own index here, in the order in which they need one another.
        Sprites.Load();
        Figures.Load();
        Texts.Load();
        Effects.Load();
        Layouts.Load();
    }
}
