using System.Xml;
using System.Xml.Linq;

namespace Hourgate.Game;

/// <summary>
/// Reads an XML workbook row by row. Below its root stands an element for each sheet, below that one for each row,
/// whose attributes are the cells.
/// </summary>
public sealed class XmlParser
{
    Queue<Queue<XmlElementReader>> sheets = [];

    /// <summary>False if there is no such file; what is no XML fails.</summary>
    public bool Load(string fileName)
    {
        if (AssetFiles.LoadAsset(fileName) is not { } bytes) return false;
        // Made this way it refuses definitions, which could name other files.
        using var reader = XmlReader.Create(new MemoryStream(bytes));
        sheets = new(XElement.Load(reader).Elements().Select(sheet => new Queue<XmlElementReader>(sheet.Elements().Select(row => new XmlElementReader(row)))));
        return true;
    }

    /// <summary>The next row. None marks the end of a sheet: go on for the next one, if there is any.</summary>
    public XmlElementReader? Next()
    {
        if (!sheets.TryPeek(out var rows)) return null;
        if (rows.TryDequeue(out var row)) return row;
        sheets.Dequeue();
        return null;
    }
}

/// <summary>The cells of a row by name; none for those that it lacks. An empty one is the number 0.</summary>
public sealed class XmlElementReader(XElement row)
{
    public string? ReadString(string name) => row.Attribute(name)?.Value;
    public int? GetInt32(string name) => Number(name, XmlConvert.ToInt32);
    public uint? GetUInt32(string name) => Number(name, XmlConvert.ToUInt32);
    public float? GetFloat(string name) => Number(name, text => (float)XmlConvert.ToDouble(text));

    /// <summary>None for what is neither; whatever has "true" in it is true.</summary>
    public bool? GetBool(string name)
    {
        var text = ReadString(name) ?? "";
        return text.Contains("true", StringComparison.OrdinalIgnoreCase) ? true
            : text.Contains("false", StringComparison.OrdinalIgnoreCase) ? false
            : null;
    }

    T? Number<T>(string name, Func<string, T> parse) where T : struct => ReadString(name) switch
    {
        null => null,
        "" => default(T),
        var text => parse(text),
    };
}
