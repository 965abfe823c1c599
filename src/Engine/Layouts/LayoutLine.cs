namespace Hourgate.Engine;

/// <summary>One line of a layout file: what kind of thing, its name, how it is set, and what it holds.</summary>
sealed class LayoutLine
{
    public required string File { get; init; }
    public required int Number { get; init; }
    public required int Indent { get; init; }
    public required string Kind { get; init; }
    public string Name { get; set; } = "";

    /// <summary>Settings as written: "size", "at", "text", "key", "word", "bind" or a property's name, with the value.</summary>
    public List<(string Name, string Value)> Settings { get; } = [];
    public List<LayoutLine> Lines { get; } = [];

    public string Place => $"{File}:{Number}";
}
