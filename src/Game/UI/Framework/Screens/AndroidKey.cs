using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Takes the back key before the screens get it, if it has a use for it just now.</summary>
public interface AndroidKeyReceiver
{
    bool PushedAndroidBackButton();
}

/// <summary>Offers the back key to whoever has registered, the newest first, until one takes it.</summary>
public sealed class AndroidKey : ScriptSingleton<AndroidKey>
{
    /// <summary>Seconds after a press that was taken in which another one is hardly meant.</summary>
    const double Pause = 0.5;

    readonly List<AndroidKeyReceiver> receiverList = [];
    double lastProcessed = double.NegativeInfinity;
    bool isAsking;

    public AndroidKey() => LogFile.Register(this);

    public void Register(AndroidKeyReceiver receiver)
    {
        if (!receiverList.Contains(receiver)) receiverList.Add(receiver);
    }

    public void Unregister(AndroidKeyReceiver receiver) => receiverList.Remove(receiver);

    /// <summary>Whether a press of the key is used up, by one of them or because it comes too soon after another.</summary>
    internal bool TakesPress()
    {
        var now = Host.Current.Clock.RealSeconds;
        if (isAsking || now - lastProcessed <= Pause) return true;
        isAsking = true;
        var isTaken = Enumerable.Reverse(receiverList.ToArray()).Any(receiver => receiverList.Contains(receiver) && Takes(receiver));
        isAsking = false;
        if (isTaken) lastProcessed = now;
        return isTaken;
    }

    static bool Takes(AndroidKeyReceiver receiver)
    {
        try
        {
            return receiver.PushedAndroidBackButton();
        }
        catch (Exception e)
        {
            Host.Current.Log.Error($"{receiver}: the back key failed", e);
            return false;
        }
    }
}
