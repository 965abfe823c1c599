namespace Hourgate.Game;

/// <summary>What waits for the player in the lobby: notices to be shown, and calls to be made one after another.</summary>
public sealed class QueueManager : ScriptSingleton<QueueManager>
{
    readonly Queue<Action> afterLogin = new();

    public bool contentFirstLvlUnlocked, contentSecondLvlUnlocked, levelUp, friendReverse, dailyReward, seasonEnd, loginBonus;

    public void AddAfterLoginQueueStack(Action item) => afterLogin.Enqueue(item);

    /// <summary>Makes the next call, which goes on with the queue by calling this again.</summary>
    public void IterateAfterLoginQueue()
    {
        if (afterLogin.TryDequeue(out var next)) next();
    }

    public void IterateAfterLoginQueueClear() => afterLogin.Clear();
}
