using System.Diagnostics;
using System.Reflection;
using System.Text.RegularExpressions;
using Hourgate.Engine;

namespace Hourgate.Game;

// Small operations on numbers, lists, texts and widgets.
static partial class GeneralUtils
{
    public static bool IsOdd(int value) => (value & 1) != 0;
    public static int BoolToInt(bool value) => value ? 1 : 0;
    public static bool IntToBool(int value) => value != 0;

    /// <summary>One of several counts that the server packs into a number.</summary>
    public static long Bit2Count(long value, int shift, int mask) => value >> shift & mask;

    /// <summary>Takes a value from one range, which rises, to another, and holds it there.</summary>
    public static float SuperLerp(float from, float to, float from2, float to2, float value) =>
        value <= from2 ? from : value >= to2 ? to : from + (to - from) * ((value - from2) / (to2 - from2));

    /// <summary>Takes a value from one range, which falls, to another, and holds it there.</summary>
    public static float SuperLerp2(float from, float to, float from2, float to2, float value) => SuperLerp(from, to, -from2, -to2, -value);

    // 0 for an empty list.
    public static int Lowest(IEnumerable<int> values) => values.DefaultIfEmpty().Min();
    public static int Highest(IEnumerable<int> values) => values.DefaultIfEmpty().Max();

    /// <summary>What a key holds, made when it is first asked for.</summary>
    public static TValue GetOrAdd<TKey, TValue>(this Dictionary<TKey, TValue> map, TKey key) where TKey : notnull where TValue : new()
    {
        if (!map.TryGetValue(key, out var value)) map.Add(key, value = new());
        return value;
    }

    public static Vec3 WithX(this Vec3 vector, float x) => new(x, vector.Y, vector.Z);
    public static Vec3 WithY(this Vec3 vector, float y) => new(vector.X, y, vector.Z);
    public static Vec3 WithZ(this Vec3 vector, float z) => new(vector.X, vector.Y, z);

    public static int[] DeepClone(int[] values) => [.. values];
    public static void Populate<T>(T[] list, T value) => Array.Fill(list, value);
    public static void Shuffle<T>(Random random, IList<T> list) => ListHelper.Shuffle(list, random);

    /// <summary>A name that begins with its only dot has no extension.</summary>
    public static string RemoveFileExtension(string path) => path.LastIndexOf('.') is > 0 and var dot ? path[..dot] : path;

    public static bool IsNullOrWhiteSpace(string? text) => string.IsNullOrWhiteSpace(text);

    /// <summary>Leaves out blanks too, but neither tabs nor signs such as + and $.</summary>
    public static string StripPunctuation(string text) => string.Concat(text.Where(letter => letter != ' ' && !char.IsPunctuation(letter)));

    /// <summary>
    /// Whether a text has a word that no guild may use: within a longer one, or by itself, then also with blanks or dots between its letters.
    /// What the table has between blanks only counts by itself, since it hides in innocent words.
    /// </summary>
    public static bool HasBlockWord(string text)
    {
        var words = string.Join(' ', text.Split().Select(StripPunctuation));
        var blocked = K75TableUtil.Instant.hashBlockWord;
        if (blocked.Any(word => words.Contains(word, StringComparison.OrdinalIgnoreCase))) return true;
        // Letters of several words that only happen to meet, as in "a bit chaotic", are none.
        // PERF: one expression for all, which .NET remembers. It has room for fifteen, and would build those of single words anew each time.
        var alone = string.Join('|', blocked.Select(word => string.Join(" *", word.Trim().Select(letter => Regex.Escape($"{letter}")))));
        return alone != "" && Regex.IsMatch(words, $@"(?<!\p{{L}})({alone})(e?s)?(?!\p{{L}})", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
    }

    /// <summary>The panel that clips a node; none outside of all panels.</summary>
    public static UIPanel? FindParentPanel(Node node) => node.GetAbove<UIPanel>();

    /// <summary>Draws all particles of an effect just above a widget.</summary>
    public static void SetParticleDepth(UIWidget widget, Node particles)
    {
        foreach (var drawable in particles.GetAllBelow<Drawable>(hidden: true)) drawable.Above = widget;
    }

    /// <summary>Lists do this before they are put back to their top.</summary>
    public static void StopIfMoving(UIScrollView? view) => view.OrNone()?.Stop();

    /// <summary>None before there is a lobby.</summary>
    public static UI_LobbyMain.MainLobbyMenuType GetLobbyUICurrentOpenTapType() =>
        MonoObject.Find<UI_LobbyMain>()?.GetCurrentOpenTapType() ?? UI_LobbyMain.MainLobbyMenuType.NONE;

    public static int LineCount(UILabel label, int spacing) => (int)label.Height / spacing;

    public static Stopwatch TimeCheckerStart() => Stopwatch.StartNew();

    /// <summary>Logs how long a method took.</summary>
    public static void TimeCheckerEnd(MethodBase method, Stopwatch watch) =>
        Host.Current.Log.Warning($"{method.DeclaringType?.FullName}.{method.Name} : {watch.ElapsedMilliseconds}");
}
