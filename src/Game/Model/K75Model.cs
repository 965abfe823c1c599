using System.Collections;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One subject of the player's state, such as money or knights.</summary>
public abstract class K75Model
{
    /// <summary>Runs when another scene is entered.</summary>
    public virtual void ChangeScene(SceneType scene) { }

    /// <summary>Whether lists that belong together are equally long. An answer where they aren't is logged and must change nothing.</summary>
    private protected static bool Fits(XProtocol answer, ICollection first, params ReadOnlySpan<ICollection> others)
    {
        foreach (var other in others)
        {
            if (other.Count == first.Count) continue;
            Host.Current.Log.Warning($"{answer.Name}: lists of {first.Count} and {other.Count} that belong together");
            return false;
        }
        return true;
    }

    /// <summary>Marks an answer of the server that the model doesn't apply so far.</summary>
    private protected void NotYet(XProtocol answer) => LogFile.Write($"{GetType().Name} has no use for {answer.Name} yet");
}
