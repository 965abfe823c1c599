using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>Writes the reference tables, whose rows and formulas stand in C# in this folder.</summary>
public sealed class TableStep : Step
{
    public override string Name => "tables";

    /// <summary>The rows, and the game's descriptions of them, which the game itself reads them by.</summary>
    public override IEnumerable<string> Inputs(ContentFolders folders) => [.. folders.Code("Content/Tables", "Game/Data"), .. folders.Find("", "parameters.txt")];

    /// <summary>The parameters decide how long some rows are.</summary>
    public override bool ReadsBuilt => true;

    public override void Run(Work work)
    {
        using var host = new Host();
        host.Assets.Root = work.Folders.Built;
        foreach (var table in Table.All())
        {
            try
            {
                work.Write(CDataManagerNavigator.FileOf(table.RowType), table.Write());
            }
            catch (TableException e)
            {
                work.Error(e.File, e.Line, e.Message);
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                // One table that can't be made must not cost the game all of them.
                work.Error(Path.Combine(work.Folders.Content, table.GetType().Name), 1, $"expected a table that can be made: {e}");
            }
        }
    }
}
