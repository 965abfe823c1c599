namespace Hourgate.Engine;

public sealed partial class Host
{
    public Assets Assets => field ??= new(Log);

    /// <summary>Opens the built content in a folder. What is broken or missing is logged, and the game goes on.</summary>
    public void LoadContent(string root)
    {
        Assets.Root = root;
        Load(static _ => true);
        Layouts.Load(); // they are read when somebody asks
    }

    /// <summary>Reads again what a patch has brought. Most bring no drawings and layouts, and reading those would hold up the picture.</summary>
    public void LoadPatch()
    {
        Load(folder => Assets.IsPatched(folder));
        if (Assets.IsPatched("", ".prefab") || Assets.IsPatched("", ".piece")) Layouts.Load();
    }

    /// <summary>Each kind of content reads its own index here, side by side unless one needs another.</summary>
    void Load(Func<string, bool> isNew)
    {
        var hasDrawings = isNew("Atlas");
        Parallel.Invoke(
            () =>
            {
                if (hasDrawings) Sprites.Load();
                if (hasDrawings || isNew("effects")) Effects.Load(); // they name sprites
            },
            () =>
            {
                if (hasDrawings || isNew("Figures")) Figures.Load();
            },
            () =>
            {
                if (isNew("Text")) Texts.Load();
            });
    }
}
