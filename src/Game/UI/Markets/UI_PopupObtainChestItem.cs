/*
 * Reveals what an opened chest held, one thing at a time. SetData starts a routine that hides all
 * views, then fills and shows one after each pause. The answer's rewardType, rewardValue and
 * rewardTypeParam are parallel lists, read at the same index. Closing the popup stops the routine.
 */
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
        // A routine still running from an earlier answer would go on filling the same views, so it
        // has to stop before the next one starts.
        course?.Stop();
        course = Run(DisplayRewards(answer));
    }

    protected override void OnDisableUI() => course?.Stop();

    IEnumerator<Wait> DisplayRewards(rs_chest_open answer)
    {
        foreach (var view in rewardViews) view.Show(false);
        // The shorter side sets the end: 12 rewards on 10 views show the first 10, and 3 rewards
        // leave the other views hidden.
        foreach (var (view, i) in rewardViews.Take(answer.rewardType.Count).Select((view, i) => (view, i)))
        {
            // The pause comes before each view, the first included, so the third appears after
            // about 0.45 seconds.
            yield return Wait.Seconds(Pause);
            // Chests name the thing itself, where mail names a box of such things.
            var kind = GeneralUtils.Unpacked((MailType)answer.rewardType[i]);
            var count = "+" + K75CommonUtil.GetUIDisplay1000Mark(answer.rewardValue[i], DamagePointType.Point2, needOnlyNaturalNum: true);
            // The use, if UseOf knows one, follows the amount after a comma; otherwise the amount
            // stands alone.
            view.SetData(GeneralUtils.RewardString(kind, answer.rewardTypeParam[i]),
                UseOf(kind, answer.rewardTypeParam[i]) is { } use ? $"{count}, {K75Text.Get(use)}" : count);
            view.Show();
            // Properties, such as currencies, appear without the sound.
            if (kind != MailType.MSGTYPE_PROPERTY) GeneralUtils.PlayGachaSuccessSound();
        }
    }

    /// <summary>What somebody may do with it who has never seen its like.</summary>
    static string? UseOf(MailType kind, int what) => kind switch
    {
        MailType.MSGTYPE_PROPERTY => (CurrencyType)what switch
        {
            CurrencyType.PT_STONE_MEDAL => "find.knights",
            CurrencyType.PT_STONE_CORE => "find.gods",
            >= CurrencyType.PT_DUNGEON_SPEAR and <= CurrencyType.PT_DUNGEON_SEMICONDUCTOR => "find.equipment",
            CurrencyType.PT_ARTIFACT_DOJAGI => "find.artifacts",
            _ => null,
        },
        MailType.MSGTYPE_HERO_ITEM => CEquipmentItem_Manager.Instance.GetInfo(what)?.EquipmentType switch
        {
            EquipmentType.Helmet => "find.helmet",
            EquipmentType.Armor => "find.armour",
            EquipmentType.Boot => "find.boots",
            EquipmentType.Weapon => "find.weapon",
            EquipmentType.Amulet => "find.amulet",
            EquipmentType.Ring => "find.ring",
            _ => null,
        },
        MailType.MSGTYPE_ARTIFACT => "find.artifact",
        _ => null,
    };
}
