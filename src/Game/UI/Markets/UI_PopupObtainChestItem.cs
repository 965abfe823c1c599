using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What was in a chest, one thing after another.</summary>
public sealed class UI_PopupObtainChestItem : UI_PopupBase
{
    const float Pause = 0.15f; // between two of them

    // Bound by name from the layout.
    public ChestRewardView[] rewardViews = [];
    public UISprite? Chest;

    Routine? course;

    public void SetData(rs_chest_open answer)
    {
        Chest.SetSprite(CChest_Manager.Instance.GetInfo(answer.tableindex)?.Icon);
        course?.Stop();
        course = Run(DisplayRewards(answer));
    }

    protected override void OnDisableUI() => course?.Stop();

    IEnumerator<Wait> DisplayRewards(rs_chest_open answer)
    {
        foreach (var view in rewardViews) view.Show(false);
        foreach (var (view, i) in rewardViews.Take(answer.rewardType.Count).Select((view, i) => (view, i)))
        {
            yield return Wait.Seconds(Pause);
            // Chests name the thing itself, where mail names a box of such things.
            var kind = GeneralUtils.Unpacked((MailType)answer.rewardType[i]);
            view.SetData(GeneralUtils.RewardString(kind, answer.rewardTypeParam[i]),
                "+" + K75CommonUtil.GetUIDisplay1000Mark(answer.rewardValue[i], DamagePointType.Point2, needOnlyNaturalNum: true));
            view.Show();
            if (kind != MailType.MSGTYPE_PROPERTY) GeneralUtils.PlayGachaSuccessSound();
        }
    }
}
