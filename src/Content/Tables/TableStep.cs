using System.Diagnostics;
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
                var cause = e.GetBaseException();
                var place = new StackTrace(cause, fNeedFileInfo: true).GetFrames().FirstOrDefault(static frame => frame.GetFileName()?.Contains(Path.Combine("Content", "Tables")) == true);
                work.Error(place?.GetFileName() ?? work.Folders.Content, place?.GetFileLineNumber() ?? 1, $"{table.GetType().Name} can't be made: {cause.Message}");
            }
        }
    }
}
