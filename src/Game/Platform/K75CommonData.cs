using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a film was watched for.</summary>
public enum AdAfterUpdateType { Energy, FreeChest, Item, BriefStageRetryOrNext, FailStageRetry, ContinueStage }

/// <summary>What is to happen just after a film, once the game is back on the screen.</summary>
public sealed class K75CommonData : MonoSingleton<K75CommonData>
{
    const float Pause = 0.2f, PauseBeforeToast = 0.3f;

    public readonly Handlers<AdAfterUpdateType> CallAdAfterUpdateUnit = new();

    public void AddAdAfterUpdateUnit(AdAfterUpdateType type) => After(Pause, () => CallAdAfterUpdateUnit.Call(this, type));
    public void AddAdAfterUpdateToastMsg(string text) => After(PauseBeforeToast, () => Popups.AddToastMsg(null, text));
}
