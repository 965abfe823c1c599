namespace Hourgate.Game;

/// <summary>The chapters that the player has seen.</summary>
public sealed class K75StoryModel : K75Model
{
    /// <summary>Whether the player has been shown the way to the story.</summary>
    public bool HasWelcomeGuide { get; private set; }

    public void Update_DefaultData(rs_warrior_rebirth answer) => NotYet(answer);
    public void Set_Receive_WelcomeStoryGuide(bool received) => HasWelcomeGuide = received;
    public void Receive_WelcomeStoryGuide(rs_set_event answer) => NotYet(answer);
    public void Net_rs_accumulation_info(rs_accumulation_info answer) => NotYet(answer);
}
