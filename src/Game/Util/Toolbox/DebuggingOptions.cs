namespace Hourgate.Game;

/// <summary>Switches of the developers, fixed in every build.</summary>
public static class DebuggingOptions
{
    public static bool TurnTutorialOff => false;
    public static bool LoggingEnabled => true;
    public static bool SingleMissionOff => true;
}
