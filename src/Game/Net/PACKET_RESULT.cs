namespace Hourgate.Game;

/// <summary>How the server answers a request. Each message says which of its conditions the numbers mean.</summary>
public enum PACKET_RESULT
{
    eSUCCESS, eFAIL, eInvalidParam1, eInvalidParam2, eNotFound1, eNotFound2, eNotMatch1, eNotMatch2, eNotEnough1, eNotEnough2,
    eCountExceeded1, eCountExceeded2, eNotEnoughSeasonTime, eSeasonEnd, eAlreadyRequested, eLockedCity, eNotMatch3, eAlreadyExists,
    eNotEnoughAuthority, eNotOpen, eNotInGuild, eCoolTimeRemained, eInspectionTime = 100, eDiskFull = 126, eServerError = 127,
}

public static class PacketResults
{
    /// <summary>What players read of a result: the text that has its name for a key, or another where the disk is somebody else's.</summary>
    public static string Text(int result) =>
        K75Text.Get(result == (int)PACKET_RESULT.eDiskFull && !PlayerSetting.Instant.Server.IsOwn ? "server.full" : Enum.GetName((PACKET_RESULT)result) ?? $"{result}");

    /// <summary>Tells the player why a request failed.</summary>
    public static void Toast(int result) => Popups.AddToastMsg(null, Text(result));

    /// <summary>Whether a request has succeeded. If not, the player is told why.</summary>
    public static bool Succeeds(int result)
    {
        if (result != 0) Toast(result);
        return result == 0;
    }

    /// <summary>Tells it below what is shown already.</summary>
    public static void QueueToast(int result) => Popups.AddToastMsgType2(null, Text(result));
}
