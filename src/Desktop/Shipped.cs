namespace Hourgate.Desktop;

/// <summary>Where the built content is: beside an installed program, or in the build folder of a checkout.</summary>
static class Shipped
{
    public static string Folder
    {
        get
        {
            var beside = Path.Combine(AppContext.BaseDirectory, "content");
            if (Directory.Exists(beside)) return beside;
            for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
                if (Path.Combine(folder.FullName, "build", "content") is var built && Directory.Exists(built)) return built;
            return beside;
        }
    }
}
