using System.Text.Json;
using System.Text.Json.Serialization;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>
/// Answers to the ends of battles. Each battle ends once, and pays once; but a lost line can take the answer, and whoever asks
/// again is told the same.
/// </summary>
abstract class BattleAnswers : Answers
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true, // as messages travel
        IgnoreReadOnlyProperties = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    protected void Conclude(XProtocol end, XProtocol answer)
    {
        Account.LastEnd = new(Write(end), Write(answer));
        Visitor.Send(answer);
    }

    /// <summary>What was answered to this end before; none if it isn't the last one.</summary>
    protected T? FindAnswer<T>(XProtocol end) where T : XProtocol =>
        Account.LastEnd is { } last && last.Request == Write(end) ? JsonSerializer.Deserialize<T>(last.Answer, options) : null;

    static string Write(XProtocol message) => JsonSerializer.Serialize<object>(message, options);
}
