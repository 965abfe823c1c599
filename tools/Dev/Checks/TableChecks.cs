/*
 * Reports cells that name a text, row, sprite or other thing that doesn't exist. Tables pairs each
 * loaded table with the written one of the same row type, which knows file and line. Follow walks
 * through the cells of a row and asks Names.Missing about those with a ReferenceAttribute. One
 * Names serves the whole run, so that it can keep the keys it has gathered. Lookups stands apart:
 * it yields nothing and only sets off the joins that log.
 */
using System.Reflection;
using Hourgate.Content;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Follows every cell of every table that names something else.</summary>
static class TableChecks
{
    [Check("tables")]
    static IEnumerable<string> Tables(Host host)
    {
        var written = Table.All().ToDictionary(table => table.RowType);
        var known = new Names(host);
        foreach (var table in CDataManagerNavigator.LoadAll())
        {
            if (!written.TryGetValue(table.RowType, out var source))
            {
                yield return $"src/Content/Tables:1: expected a class for the table {table.Name}, with rows of {table.RowType.Name}";
                continue;
            }
            // Loaded and written rows meet by Index. An index that comes twice in one table throws
            // here.
            var places = source.Rows.ToDictionary(row => row.Row.Index, row => Written.At(row.File, row.Line));
            foreach (var row in table.Rows)
                foreach (var wrong in Follow(row, known)) yield return $"{places[row.Index]}: {table.Name} {row.Index}: {wrong}";
        }
    }

    /// <summary>Some mistakes show only when rows are joined: levels that come twice, sets that lack a part. The game logs them.</summary>
    [Check("lookups")]
    static IEnumerable<string> Lookups(Host host)
    {
        K75TableUtil.ApplyTable();
        return [];
    }

    /// <summary>
    /// Calls itself for cells that hold objects, and each level puts its name in front: a wrong
    /// Value within promotionInfo begins with "promotionInfo.Value". Strings are classes too, and
    /// are kept out of that.
    /// </summary>
    static IEnumerable<string> Follow(object row, Names known)
    {
        foreach (var cell in RowFormat.Of(row.GetType()).Cells)
        {
            // A single value is wrapped so that it goes the same way as an array. Messages don't
            // tell the position in an array.
            var values = cell.GetValue(row) is Array array ? array : new[] { cell.GetValue(row) };
            foreach (var value in values)
            {
                if (cell.GetCustomAttribute<ReferenceAttribute>() is { } reference)
                {
                    if (known.Missing(reference, value) is { } wrong) yield return $"{cell.Name}: {wrong}";
                }
                else if (value is { } group and not string && group.GetType().IsClass)
                    foreach (var wrong in Follow(group, known)) yield return $"{cell.Name}.{wrong}";
            }
        }
    }

    /// <summary>Everything that a table or the code may name.</summary>
    public sealed class Names(Host host)
    {
        readonly Dictionary<Type, HashSet<int>> rows = [];
        /// <summary>
        /// Without the list this set is empty, and each sound that a cell names is reported.
        /// </summary>
        readonly HashSet<string> sounds =
            [.. (host.Assets.LoadText("Sound/SoundListConfig.txt") ?? "").Split(['\t', ' ', '\r', '\n']).Where(word => word.StartsWith("id=")).Select(word => word[3..])];

        /// <summary>What is wrong with a reference, or none.</summary>
        public string? Missing(ReferenceAttribute reference, object? value)
        {
            // Zero and less name nothing and pass. An attribute that doesn't suit the type of its
            // cell is a mistake in the code, not in a table, so it throws instead of being
            // reported.
            if (value is int number) return number <= 0 ? null : reference switch
            {
                TextAttribute => host.Texts.Has($"{number}") ? null : $"no text {number}",
                IRowReference row => Rows(row.Manager).Contains(number) ? null : $"no row {number} in {CDataManagerNavigator.Of(row.Manager).Name}",
                _ => throw new InvalidOperationException($"{reference.GetType().Name} is for names, not for numbers"),
            };
            if (value is not string { Length: > 0 } names) return null;
            if (reference is TextAttribute) return host.Texts.Has(names) ? null : $"no text \"{names}\""; // a sentence may have commas
            // Stops at the first name that is wrong: if both of "a,b" are missing, only "a" is
            // told until it is mended. An empty name between two commas is tested like the others.
            return names.Split(',').Select(name => reference switch
            {
                SpriteAttribute => host.Sprites.Missing(name),
                FigureAttribute => host.Figures.Missing(name),
                AnimationAttribute animation => host.Figures.Missing(animation.Figure) ?? Animation(animation.Figure, name),
                EffectAttribute => host.Effects.Missing(name),
                LayoutAttribute layout => host.Layouts.Find($"{layout.Folder}{name}.prefab") != null ? null : $"no layout \"{layout.Folder}{name}.prefab\"",
                SoundAttribute => sounds.Contains(name) ? null : $"no sound \"{name}\" in the sound list{Guess.Near(name, sounds)}",
                FilmAttribute => host.Assets.Load($"films/{name}.txt") != null ? null : $"no film \"{name}\"",
                _ => throw new InvalidOperationException($"{reference.GetType().Name} is for numbers, not for names"),
            }).FirstOrDefault(wrong => wrong != null);
        }

        string? Animation(string figure, string name)
        {
            // Missing calls this only after Figures.Missing had nothing to say about the figure,
            // so Find is expected to have it.
            var rig = host.Figures.Find(figure)!.Rig;
            return rig.Find(name) != null ? null : $"the figure \"{figure}\" has no animation \"{name}\"{Guess.Near(name, rig.Animations.Select(animation => animation.Name))}";
        }

        HashSet<int> Rows(Type manager)
        {
            // Keys are gathered when a manager is first asked for, since many cells may refer to
            // the same table.
            if (!rows.TryGetValue(manager, out var keys)) rows[manager] = keys = [.. CDataManagerNavigator.Of(manager).Rows.Select(row => row.Index)];
            return keys;
        }
    }
}
