using System.Globalization;
using System.Reflection;

namespace Hourgate.Game;

/// <summary>A balance parameter as the parameter file sees it: a key, and a member of <see cref="K75PAM"/> that its values fill.</summary>
public sealed class Parameter
{
    readonly FieldInfo member;
    readonly K75PAM.KeyAttribute key;

    Parameter(FieldInfo member, K75PAM.KeyAttribute key) => (this.member, this.key) = (member, key);

    public static IReadOnlyDictionary<string, Parameter> All { get; } =
        (from member in typeof(K75PAM).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
         let key = member.GetCustomAttribute<K75PAM.KeyAttribute>()
         where key != null
         select new Parameter(member, key)).ToDictionary(parameter => parameter.Key);

    public string Key => key.Name;

    /// <summary>Fills the places in order; those without a value stay as they are, and surplus values are ignored.</summary>
    /// <returns>How many values found a place.</returns>
    /// <exception cref="FormatException">Says what was expected.</exception>
    public int Set(K75PAM parameters, IReadOnlyList<string> values)
    {
        if (member.GetValue(parameters) is not Array old)
        {
            member.SetValue(parameters, Read(values[0], member.FieldType));
            return 1;
        }
        if (key.All && values.Count < old.Length) throw new FormatException($"expected {old.Length} values, not {values.Count}");
        // The sets before this one share the old array.
        var places = (Array)old.Clone();
        var used = Math.Min(places.Length, values.Count);
        for (var i = 0; i < used; i++) places.SetValue(Read(values[i], member.FieldType.GetElementType()!), i);
        member.SetValue(parameters, places);
        return used;
    }

    /// <summary>Its line in the parameter file. None for an empty text, which no line can give.</summary>
    public string LineOf(K75PAM parameters)
    {
        var value = member.GetValue(parameters);
        var words = (value as Array ?? new[] { value }).Cast<object?>().Select(Write).ToArray();
        return words.Contains("") ? "" : $"{Key} {string.Join(' ', words)}\r\n";

        static string Write(object? one) => Convert.ToString(one is bool ? Convert.ToInt32(one) : one, CultureInfo.InvariantCulture) ?? "";
    }

    object Read(string word, Type type)
    {
        if (type == typeof(string)) return word;
        if (key.Whole || type == typeof(int) || type == typeof(bool))
            return int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole)
                ? Convert.ChangeType(whole, type, CultureInfo.InvariantCulture)
                : throw new FormatException($"expected a whole number, not \"{word}\"");
        return double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number)
            ? Convert.ChangeType(number, type, CultureInfo.InvariantCulture)
            : throw new FormatException($"expected a number, not \"{word}\"");
    }
}
