using System.Globalization;
using System.Reflection;
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>An honest no to any request, so that no client waits in vain.</summary>
static class Refusal
{
    /// <summary>All other answers have the number after their request's.</summary>
    static readonly Dictionary<Type, XProtocol> answers = new()
    {
        [typeof(rq_check_device_registered)] = new rs_check_device_registered_v2(),
        [typeof(rq_confirm_inapp_android)] = new rs_confirm_inapp_android(),
        [typeof(rq_confirm_inapp_google_promotion)] = new rs_confirm_inapp_android(),
    };

    /// <summary>The answer with the reason. Where answers have no place for one it is a sign of life, and the client keeps what it knows.</summary>
    public static XProtocol Of(XProtocol request, PACKET_RESULT reason)
    {
        var kind = MessageKind.Find(answers.GetValueOrDefault(request.GetType())?.ProtocolID ?? (ushort)(request.ProtocolID + 1));
        // A few requests ask for nothing. A sign of life keeps the client from giving the line up.
        if (kind is not { IsFromServer: true }) return new rx_base_breath();
        var answer = kind.Make();
        if (kind.Type.GetField("result") == null) return IsAwaited(request) ? answer : new rx_base_breath();
        foreach (var field in kind.Type.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            // The client knows by what it has named which of its requests is meant.
            if (field.Name == "result") field.SetValue(answer, Convert.ChangeType((int)reason, field.FieldType, CultureInfo.InvariantCulture));
            else if (request.GetType().GetField(field.Name) is { } same && same.FieldType == field.FieldType) field.SetValue(answer, same.GetValue(request));
        }
        return answer;
    }

    /// <summary>Whether the client goes on only with the answer itself, and takes an empty one for a no.</summary>
    static bool IsAwaited(XProtocol request) => request is rq_check_device_registered or rq_register_device or rq_player_party;
}
