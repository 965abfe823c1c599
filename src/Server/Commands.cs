/*
 * Turns a typed line into an action on the running server and into a text that says what came of
 * it. Run splits the line into words, picks a command by the first word and the number of the
 * others, and hands over to a small method for it. Some of these set values in server.Mischief or
 * server.Site, which take effect elsewhere; push and drop reach visitors through Each. Push builds
 * a message by reflection, with Value turning text into what a field holds. Mistakes in the line
 * are thrown as FormatException or OverflowException and come back as text.
 */
using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>What can be asked of a running server in words, at its console or in a test.</summary>
public sealed partial class Commands(GameServer server)
{
    /// <summary>
    /// What "help" answers. The patterns in Run decide what is really understood, so a new command
    /// has to go into both.
    /// </summary>
    const string All = """
        players                            who is here
        push WHO MESSAGE [FIELD=VALUE…]    tells a client something: push all rs_messagebox type=1 message=410510
                                           a list is 1,2,3, a text with blanks "like this"
        refuse N                           says no to the next N requests
        late SECONDS                       lets all answers wait so long; 0 ends it
        drop WHO                           cuts the line
        close MESSAGE                      lets nobody past the title, and says why: close until eleven
        open                               lets everybody in again
        cut N                              ends the next N files of a patch half way
        quit                               ends the server
        WHO is a number or a name from the list of players, or all.
        """;

    /// <summary>Does what a line says and answers what came of it. Only on the server's thread.</summary>
    public string Run(string line)
    {
        // Quotes hold a word together and are then dropped: push all rs_messagebox text="like
        // this" gives four words, the last being text=like this.
        var words = Word().Matches(line).Select(word => word.Value.Replace("\"", "")).ToArray();
        try
        {
            // The patterns look at the number of words as well, and at upper and lower case:
            // "refuse" without a number, or "Open", ends in the last line. "push" needs a receiver
            // and a message, but no fields.
            return words switch
            {
                [] => "",
                ["help"] => All,
                ["players"] => string.Join('\n', server.Visitors.Select(visitor => visitor.Name).DefaultIfEmpty("nobody")),
                ["push", var who, var message, .. var fields] => Push(who, message, fields),
                ["refuse", var count] => Refuse(int.Parse(count, CultureInfo.InvariantCulture)),
                ["late", var seconds] => Delay(double.Parse(seconds, CultureInfo.InvariantCulture)),
                ["drop", var who] => Each(who, visitor => visitor.Dispose()),
                ["close", .. var message] => Close(string.Join(' ', message)),
                ["open"] => Close(null),
                ["cut", var count] => Cut(int.Parse(count, CultureInfo.InvariantCulture)),
                ["quit"] => Quit(),
                _ => $"There is no \"{line.Trim()}\". \"help\" lists all that there is.",
            };
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            // Covers numbers that can't be read or don't fit, and what Push and Value throw on
            // purpose. Any other exception goes on to the caller.
            return e.Message;
        }
    }

    /// <summary>
    /// A new number replaces what is left of the old one, so 0 ends the refusals.
    /// </summary>
    string Refuse(int count)
    {
        server.Mischief.RefuseNext = count;
        return $"The next {count} requests are refused.";
    }

    string Delay(double seconds)
    {
        server.Mischief.Delay = seconds;
        return string.Create(CultureInfo.InvariantCulture, $"Answers come {seconds} s late.");
    }

    /// <summary>
    /// Null opens the game; any text, even an empty one, closes it.
    /// </summary>
    string Close(string? message)
    {
        server.Site.Closed = message;
        return message == null ? "The game is open." : "The game is closed. Whoever plays may stay.";
    }

    string Cut(int count)
    {
        server.Mischief.CutNext = count;
        return $"The next {count} files end half way.";
    }

    string Quit()
    {
        server.Stop();
        return "The server ends.";
    }

    string Push(string who, string name, string[] fields)
    {
        var names = MessageKind.All.Select(kind => kind.Type.Name);
        // The name must match exactly; a wrong one is answered with a guess from the names that
        // exist.
        var kind = MessageKind.All.FirstOrDefault(kind => kind.Type.Name == name) ?? throw new FormatException($"There is no message \"{name}\"{Guess.Near(name, names)}");
        var message = kind.Make();
        foreach (var word in fields)
        {
            // Splits at the first = alone, so a value may have more of them: text=a=b sets text to
            // a=b.
            var (key, value) = word.Split('=', 2) is [var left, var right] ? (left, right) : throw new FormatException($"Expected FIELD=VALUE, not \"{word}\".");
            var field = kind.Type.GetField(key) ?? throw new FormatException(
                $"{name} has no \"{key}\", but {string.Join(", ", kind.Type.GetFields().Select(field => field.Name).DefaultIfEmpty("no fields at all"))}.");
            // Value gets what the field holds now, since it fills arrays and lists in place. All
            // fields are set before anybody is sent the message, so a mistake in the last one
            // means that nothing goes out.
            field.SetValue(message, Value(value, field.FieldType, field.GetValue(message)));
        }
        var answer = Each(who, visitor => visitor.Send(message));
        server.Publish();
        return answer;
    }

    string Each(string who, Action<Visitor> tell)
    {
        // Takes a name or a user number; a visitor without an account can be found by name or
        // "all". The array is a copy, so that an action such as Dispose may change server.Visitors
        // while the loop runs.
        var found = server.Visitors.Where(visitor => who == "all" || visitor.Name == who || visitor.Account?.UserId.ToString(CultureInfo.InvariantCulture) == who).ToArray();
        foreach (var visitor in found) tell(visitor);
        return found.Length == 0 ? $"There is no player \"{who}\"." : $"Done: {string.Join(", ", found.Select(visitor => visitor.Name))}.";
    }

    static object Value(string text, Type type, object? before)
    {
        // Comes before the split, so a text keeps its commas.
        if (type == typeof(string)) return text;
        var items = text.Split(',', StringSplitOptions.RemoveEmptyEntries);
        // Arrays are filled where they are and must get as many values as they have places: for
        // one of three, 1,2,3 fits and 1,2 is refused. Empty items don't count, so 1,,2 is two
        // values.
        if (before is Array { Rank: 1 } array)
        {
            // Its length is part of the message.
            if (items.Length != array.Length) throw new FormatException($"Expected {array.Length} values, not \"{text}\".");
            for (var i = 0; i < items.Length; i++) array.SetValue(Value(items[i], type.GetElementType()!, null), i);
            return array;
        }
        if (before is IList list)
        {
            // Adds to what the list already holds. Items are converted without a value of their
            // own, so they can be texts or primitives, but not lists again.
            foreach (var item in items) list.Add(Value(item, type.GetGenericArguments()[0], null));
            return list;
        }
        // Primitives are numbers, bool and char; an enum is refused. Into an sbyte, 300 throws
        // OverflowException and "abc" FormatException, both of which Run answers as text.
        return type.IsPrimitive ? Convert.ChangeType(text, type, CultureInfo.InvariantCulture) : throw new FormatException($"A {type.Name} can't be written here.");
    }

    /// <summary>
    /// A word is a run of characters other than blanks and quotes, mixed freely with quoted
    /// stretches. A quote that is never closed belongs to no word and is skipped.
    /// </summary>
    [GeneratedRegex("""(?:[^\s"]|"[^"]*")+""")]
    private static partial Regex Word();
}
