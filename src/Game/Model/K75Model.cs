using System.Collections;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One subject of the player's state, such as money or knights.</summary>
public abstract class K75Model
{
    /// <summary>Runs once all models are there: here a model adds its handlers, not in its constructor.</summary>
    public virtual void Initialize() { }

    /// <summary>Runs once, after the first login: what the server tells each client is there.</summary>
    public virtual void ResourceLoadComplete() { }

    /// <summary>Runs every frame, in the order of the models.</summary>
    public virtual void UpdateFrame(float elapsed) { }

    /// <summary>Runs after that of all models, from the first login on: the place for what follows from several of them.</summary>
    public virtual void LateUpdateData() { }

    /// <summary>Runs when the game is minimised and when it returns.</summary>
    public virtual void OnApplicationPause(bool paused) { }

    public virtual void OnApplicationQuit() { }

    /// <summary>Runs when another scene is entered.</summary>
    public virtual void ChangeScene(SceneType scene) { }

    /// <summary>Seconds after which no answer comes any more: the line would be given up, or the server has refused and has no words for it.</summary>
    private protected static float Patience => K75PAM.Instant.NetLatencyReconnectTime;

    /// <summary>Whether the server hears of what the player does now.</summary>
    private protected static bool IsOnline => Session is { IsOnline: true };

    /// <summary>Whether a request failed because the player can't pay.</summary>
    private protected static bool IsShort(int result) => (PACKET_RESULT)result is PACKET_RESULT.eNotEnough1 or PACKET_RESULT.eNotEnough2;

    /// <summary>Whether lists that belong together are equally long. An answer where they aren't is logged and must change nothing.</summary>
    internal static bool Fits(XProtocol answer, ICollection first, params ReadOnlySpan<ICollection> others)
    {
        foreach (var other in others)
        {
            if (other.Count == first.Count) continue;
            Host.Current.Log.Warning($"{answer.Name}: lists of {first.Count} and {other.Count} that belong together");
            return false;
        }
        return true;
    }
}
