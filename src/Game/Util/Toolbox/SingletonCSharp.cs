using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The only one of its kind for several threads, each of which has entered the game's host.</summary>
public abstract class SingletonCSharp<TScript> where TScript : SingletonCSharp<TScript>, new()
{
    public static TScript Instance
    {
        get
        {
            var host = Host.Current;
            lock (host) return host.Single<TScript>();
        }
    }

    public bool IsReady { get; private set; }

    /// <inheritdoc cref="MonoSingleton{TScript}.Verify"/>
    public static bool Verify() => Host.IsRunning && Host.Current.FindSingle<TScript>() != null;

    public virtual void Initialize() { }

    public void Ready() => IsReady = true;
    public void Begin() => IsReady = false;

    /// <summary>Forgets this one; the next access makes another.</summary>
    public void Destroy() => Host.Current.SetSingle<TScript>(null);
}
