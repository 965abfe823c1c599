using System.Text.Json.Serialization;

namespace Hourgate.Server;

public sealed partial class World
{
    public int LastGuild { get; set; }

    /// <summary>The guilds of a file from before each had its own.</summary>
    internal List<Guild> EarlierGuilds { get; set; } = [];

    [JsonInclude, JsonPropertyName("Guilds")]
    List<Guild>? GuildsInEarlierFiles { get => null; set => EarlierGuilds = value!; }
}
