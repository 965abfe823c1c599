namespace Hourgate.Game;

/// <summary>
/// Says what a cell of a table, or a list of names in the code, refers to, so that <c>./dev check</c> can follow it.
/// 0 and empty texts refer to nothing. Several names may stand in one cell, with commas between them.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public abstract class ReferenceAttribute : Attribute;

/// <summary>The key of a row of another table.</summary>
public sealed class RowAttribute<TManager> : ReferenceAttribute, IRowReference where TManager : class, CDataManagerInterface
{
    public Type Manager => typeof(TManager);
}

public interface IRowReference
{
    Type Manager { get; }
}

/// <summary>The number of a sentence of the text table.</summary>
public sealed class TextAttribute : ReferenceAttribute;

public sealed class SpriteAttribute : ReferenceAttribute;

/// <summary>A figure that fights.</summary>
public sealed class FigureAttribute : ReferenceAttribute;

/// <summary>An animation of that figure.</summary>
public sealed class AnimationAttribute(string figure) : ReferenceAttribute
{
    public string Figure => figure;
}

public sealed class EffectAttribute : ReferenceAttribute;

/// <summary>A layout in a folder, without its ending.</summary>
public sealed class LayoutAttribute(string folder) : ReferenceAttribute
{
    public string Folder => folder;
}

/// <summary>An id of the sound list.</summary>
public sealed class SoundAttribute : ReferenceAttribute;

public sealed class FilmAttribute : ReferenceAttribute;
