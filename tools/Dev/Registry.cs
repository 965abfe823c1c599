using System.Reflection;

namespace Hourgate.Dev;

/// <summary>A method that one of the commands runs, found by its attribute: adding one touches no list.</summary>
abstract class NamedAttribute(string name) : Attribute
{
    public string Name { get; private set; } = name;

    /// <summary>
    /// The property of its class that lists words, where the method runs once for each: it gets the word after its usual
    /// argument, and the name ends with it.
    /// </summary>
    public string? Each { get; set; }

    public string? Word { get; private set; }

    public NamedAttribute For(string word)
    {
        var copy = (NamedAttribute)MemberwiseClone();
        (copy.Name, copy.Word) = (Name + word, word);
        return copy;
    }
}

/// <summary>What was typed after the command makes no sense; the message says what would.</summary>
sealed class UsageException(string message) : Exception(message);

static class Registry
{
    /// <summary>All methods marked so, by name; where names are given only those, "knight*" for all that begin so.</summary>
    public static List<(T Mark, MethodInfo Method)> Find<T>(IReadOnlyCollection<string> names) where T : NamedAttribute
    {
        var all = (from type in typeof(Registry).Assembly.GetTypes()
                   from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
                   let common = method.GetCustomAttribute<T>()
                   where common != null
                   from mark in common.Each == null ? [common] : Words(type, common.Each).Select(common.For).Cast<T>()
                   orderby mark.Name
                   select (mark, method)).ToList();
        foreach (var name in names)
            if (!all.Any(found => Fits(found.mark, name)))
                throw new UsageException($"nothing is named \"{name}\"; there are: {string.Join(", ", all.Select(found => found.mark.Name))}");
        return names.Count == 0 ? all : all.Where(found => names.Any(name => Fits(found.mark, name))).ToList();
    }

    static IEnumerable<string> Words(Type type, string property) =>
        (IEnumerable<string>)type.GetProperty(property, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.GetValue(null)!;

    static bool Fits(NamedAttribute mark, string name) =>
        name.EndsWith('*') ? mark.Name.StartsWith(name[..^1], StringComparison.Ordinal) : mark.Name == name;
}
