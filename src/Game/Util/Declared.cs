using System.Reflection;

namespace Hourgate.Game;

/// <summary>Formats whose only description are the public fields of a class: table rows and messages.</summary>
public static class Declared
{
    /// <summary>The fields as they stand in the source, by which the compiler numbers them; those of base classes come first.</summary>
    public static FieldInfo[] Fields(Type type) =>
        [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).OrderBy(field => Depth(field.DeclaringType!)).ThenBy(field => field.MetadataToken)];

    static int Depth(Type type) => type.BaseType is { } above ? Depth(above) + 1 : 0;
}
