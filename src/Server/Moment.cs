using System.Text.Json;
using System.Text.Json.Serialization;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>
/// When something has happened, in seconds since 1970; 0 if it never has. A computer's date can be wrong for a while, and files
/// keep what it was. So what can't be true is read as now: a date to come, or one from before the game was there.
/// </summary>
[JsonConverter(typeof(Converter))]
public readonly record struct Moment(long Seconds) : IComparable<Moment>
{
    /// <summary>Nobody has played before 2026.</summary>
    public const long First = 1_767_225_600;

    public static implicit operator long(Moment moment) => moment.Seconds;
    public static implicit operator Moment(long seconds) => new(seconds);

    public int CompareTo(Moment other) => Seconds.CompareTo(other.Seconds);

    internal static long Now(Clock clock) => new DateTimeOffset(clock.UtcNow).ToUnixTimeSeconds();

    /// <summary>A moment that a file names.</summary>
    internal static Moment Read(long seconds)
    {
        var now = Now(Host.Current.Clock);
        // A date that is wrong itself puts nothing right.
        return seconds == 0 || now < First || seconds >= First && seconds <= now ? seconds : now;
    }

    sealed class Converter : JsonConverter<Moment>
    {
        public override Moment Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Moment.Read(reader.GetInt64());
        public override void Write(Utf8JsonWriter writer, Moment moment, JsonSerializerOptions options) => writer.WriteNumberValue(moment.Seconds);
    }
}

/// <summary>A time that ends so many seconds after it has begun.</summary>
public readonly record struct Term(Moment Began, long Seconds)
{
    public long End => Began + Seconds;

    public static Term Until(long end, long now) => new(now, end - now);

    public long Left(long now) => Math.Max(0, End - now);
}
