using Hourgate.Content;

namespace Hourgate.Tests.Content;

static class TemporaryContent
{
    /// <summary>Builds what a test wrote below "content" into "built", and answers what is wrong with it.</summary>
    public static IReadOnlyList<string> Build(this TemporaryFolder folder, params Step[] steps) =>
        new ContentBuild(new(folder.File("content"), folder.File("built")), steps).Run();
}
