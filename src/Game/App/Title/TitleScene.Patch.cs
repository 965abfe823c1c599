using Hourgate.Engine;

namespace Hourgate.Game;

// Brings the client up to date before anybody logs in.
public sealed partial class TitleScene
{
    static ABDownManager Patches => ABDownManager.Instant;

    void CheckPatch() => Patches.CheckManifestRenew(state =>
    {
        if (!this.Exists()) return;
        if (state == PatchState.Current) ChangeStep(PrepareStep.PatchLoadManifast);
        else if (state == PatchState.Failed) OfferRetry("186003");
        else Popups.AddMsgBoxOkCancel(
            () => ChangeStep(PrepareStep.PatchLoadManifast), Host.Quit, "", K75Text.Get("186011"), K75Text.Get("186013"), instantCallback: true)?.SetPatchUpdateInfo(Patches.TotalSize);
    });

    void FetchPatch()
    {
        ChangeStep(PrepareStep.PatchCompleteWait);
        Patches.MakeCaching(isComplete =>
        {
            if (!this.Exists()) return;
            HideProgress();
            if (!isComplete)
            {
                OfferRetry("186004");
                return;
            }
            InitAfterPatch();
            ChangeStep(PrepareStep.PatchComplete);
        });
    }

    /// <summary>The next check finds what is still missing.</summary>
    void OfferRetry(string text) => Popups.AddMsgBoxOk(() => ChangeStep(PrepareStep.Patch), K75Text.Get(Patches.LacksRoom ? "disk.full" : text), K75Text.Get("186005"), bgAlpha: PopupManager.ClearBg);

    /// <summary>The bar shows all files as one: most are so small that each would be there before it had moved.</summary>
    void ShowDownload() => ShowProgress("186002", Patches.CountCurrent, Patches.CountTotal, Patches.CountCurrent + (Patches.CurrentRequest?.Progress ?? 0));

    /// <summary>Reads anew all that the patch may have changed, before anybody has made anything of it.</summary>
    void InitAfterPatch()
    {
        if (Patches.Install())
        {
            Host.LoadPatch();
            K75PAM.LoadConfig();
            CDataManagerNavigator.ReLoad();
            News.SetText(K75Text.Get("title.news"));
        }
        K75TableUtil.ApplyTable();
        TutorialManagerEx.Init();
    }
}
