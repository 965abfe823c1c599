/*
 * Checks the parser that reads workbooks kept as XML: Load opens a file below the asset root, and
 * Next then hands out one row after another, sheet by sheet. A new folder serves as that root for
 * each test, so a workbook has to be written there before it is loaded. Cells are asked for by
 * name and by kind, and an absent cell gives null.
 */
using System.Xml;
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class XmlParserTests : IDisposable
{
    readonly Host host = new();
    readonly TemporaryFolder folder = new();
    readonly XmlParser parser = new();

    public XmlParserTests() => host.Assets.Root = folder.Path;

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void EachSheetEndsWithNone()
    {
        folder.Write("Book.xml", "<book><a><row n='1'/><!-- two --><row n='2'/></a><b/><c><row n='3'/></c></book>");
        Assert.False(parser.Load("Other.xml"));
        Assert.True(parser.Load("Book.xml"));
        // Sheet a gives 1, 2 and null, the empty sheet b only null, sheet c 3 and null; the last
        // null is the end of the book. The comment between the rows is passed over.
        Assert.Equal([1, 2, null, null, 3, null, null], Enumerable.Range(0, 7).Select(_ => parser.Next()?.GetInt32("n")));
    }

    [Fact]
    public void CellsAreReadByTheirKind()
    {
        folder.Write("Book.xml", "<book><sheet><row name='Rowan' low='-5' high='4000000000' part='1.5' empty='' yes='TRUE' odd='untrue' no='False' maybe='no'/></sheet></book>");
        parser.Load("Book.xml");
        var row = parser.Next()!;
        Assert.Equal(("Rowan", "", null), (row.ReadString("name"), row.ReadString("empty"), row.ReadString("none")));
        Assert.Equal((-5, 0, null), (row.GetInt32("low"), row.GetInt32("empty"), row.GetInt32("none")));
        Assert.Equal((4000000000, 1.5f), (row.GetUInt32("high"), row.GetFloat("part")));
        // Any text with "true" in it counts as true here, whatever its case, and so does "untrue".
        // Words that are neither give null, not false.
        Assert.Equal([true, true, false, null, null, null], new[] { "yes", "odd", "no", "maybe", "empty", "none" }.Select(row.GetBool));
        Assert.Throws<FormatException>(() => row.GetInt32("name"));
    }

    [Fact]
    public void AWorkbookBringsInNoOtherFile()
    {
        folder.Write("Book.xml", $"<!DOCTYPE book [<!ENTITY secret SYSTEM '{folder.Write("secret.txt", "secret")}'>]><book><sheet><row>&secret;</row></sheet></book>");
        Assert.Throws<XmlException>(() => parser.Load("Book.xml"));
    }
}
