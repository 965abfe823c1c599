using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    public bool HasReviewed { get; set; }

    /// <summary>What happens once in an account, and has happened.</summary>
    public List<TutorialProgressChecker> Milestones { get; set; } = [];

    /// <summary>Where news for the player go while he isn't there; nowhere if he wants none.</summary>
    public string PushToken { get; set; } = "";
    public bool SleepsAtNight { get; set; }

    /// <summary>What the client is told of all that when it logs in.</summary>
    internal uint Flags => (HasReviewed ? 1u << 1 : 0)
        | (Milestones.Contains(TutorialProgressChecker.WELCOME_BONUS_COMPLETE) ? 1u << 18 : 0)
        | (Milestones.Contains(TutorialProgressChecker.WELCOME_STORY_COMPLETE) ? 1u << 20 : 0);
}
