namespace Hourgate.Engine;

/// <summary>One line of a layout file: what kind of thing, its name, how it is set, and what it holds.</summary>
sealed class LayoutLine
{
    /// <summary>How settings are listed that are written without a name: gold, :mIcon, {text}. No property is called so.</summary>
    public const string Word = "", Bind = ":", Caption = "{text}";

    public required string File { get; init; }
    public required int Number { get; init; }
    public required int Indent { get; init; }
    public required string Kind { get; init; }
    public string Name { get; set; } = "";

    /// <summary>Settings as written: "size", "at", "text", "key" or a property's name, with the value.</summary>
    public List<(string Name, string Value)> Settings { get; } = [];
    public List<LayoutLine> Lines { get; } = [];

    // Made once: every setting of every plan keeps it.
    public string Place => field ??= $"{File}:{Number}";
}
