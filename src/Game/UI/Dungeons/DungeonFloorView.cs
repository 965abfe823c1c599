/*
 * Fills one row of a dungeon's floor list and sends the player's choice to fight or sweep. SetData
 * stores the floor, draws its boss, immunity and rewards, and lets SetLock choose between lock,
 * entry and sweep. The button handlers read the stored floor, so a row that is used again for
 * another floor needs a new SetData first.
 */
using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A floor of a dungeon: who waits there, what it pays, and a button to fight or, after a first win, to sweep.</summary>
public sealed class DungeonFloorView : UIViewBase
{
    /// <summary>
    /// An empty floor stands here until SetData, which spares the handlers a null check.
    /// </summary>
    BS_BASE_DUNGEON_FLOOR_DATA floor = new();

    // Bound by name from the layout.
    public UISprite? iconSprite, ImmuneTargetSprite;
    public UILabel? titleLabel, ImmuneValueLabel, RecommandLevelValue;
    public RewardView[] rewards = [];
    public UIButtonLayoutController? enterBtnObj, sweepBtnObj;
    public Node? ImmuneObj, lockObj;
    // On floors of missions, where knights wait.
    public UICharIconBGController? Frame;
    public BanInfoView? Bans;

    public void SetData(BS_BASE_DUNGEON_INFO dungeon, BS_BASE_DUNGEON_FLOOR_DATA floor)
    {
        this.floor = floor;
        titleLabel.SetText(K75Text.Get("90013", floor.FloorCount));
        RecommandLevelValue.SetText(K75Text.Get("권장레벨 {0}", floor.Recommend_Level));
        // The first boss stands for the whole floor, so BossInfo needs at least one entry.
        var boss = floor.BossInfo[0];
        var foe = CCharacter_Manager.Instance.GetInfo(boss.BossIndex);
        iconSprite.SetSprite(foe?.UIListIconName);
        // A boss missing from the character table gets the frame of rank 1.
        Frame?.SetImage(foe?.Rank ?? 1);
        SetImmuneInfo(CSysEffect_Manager.Instance.GetInfo(boss.BossImmune), boss.BossImmunePercent);
        Bans?.SetData(K75SpecialMissionModel.FindBan(floor));
        ShowRewards(dungeon);
        SetLock(dungeon, Dungeons.GetTimer(dungeon.type));
    }

    void SetImmuneInfo(BS_BASE_SYS_EFFECT? effect, float percent)
    {
        ImmuneObj.Show(effect != null);
        if (effect == null) return;
        ImmuneValueLabel.SetText(string.Create(CultureInfo.InvariantCulture, $"{percent}%"));
        // An effect on all targets is told apart by its kind; one on a certain target shows that
        // target's icon.
        ImmuneTargetSprite.SetSprite(effect.Target == SysEffectTargetType.ALL ? K75CharacterUtil.GetResistedIconType(effect.SysType) : K75CharacterUtil.GetSysTargetIconType(effect.Target));
    }

    void ShowRewards(BS_BASE_DUNGEON_INFO dungeon)
    {
        var times = K75DungeonModel.GetBonusMultiplyValue(dungeon.Index);
        if (dungeon.type == DungeonType.SPECIAL)
        {
            // A mission pays in the first view alone, so the layout needs at least one. The bonus
            // multiplies the amount and is also passed by itself.
            rewards[0].SetData(new RewardText { IsSoulStone = true }, floor.DropPropertyValue2[0] * times, times); // of the echo above
            return;
        }
        // Only what a usual dungeon pays grows with the player's bonuses.
        var factor = dungeon.type == DungeonType.NORMAL ? K75Formula.DungeonCurrencyMultiplier() : 1;
        for (var i = 0; i < rewards.Length; i++)
        {
            // A reward beyond the end of either list falls back to a default value and is hidden
            // below, as is an amount under 1. The bonus comes after that test: 0.5 at a bonus of 2
            // stays hidden.
            var (spoils, amount) = (K75DungeonModel.CurrencyOf(dungeon.DropProperty2.ElementAtOrDefault(i)), K75Formula.Spoils(floor.DropPropertyValue2.ElementAtOrDefault(i), factor));
            rewards[i].Show(spoils != CurrencyType.NONE && amount >= 1);
            if (rewards[i].Node.ActiveSelf) rewards[i].SetData(MailType.MSGTYPE_PROPERTY, (int)spoils, amount * times, times);
        }
    }

    /// <summary>Whoever has cleared a floor needn't fight there again, unless it is one of a mission: no echo is like the last.</summary>
    void SetLock(BS_BASE_DUNGEON_INFO dungeon, DungeonTimer timer)
    {
        // With a top floor of 5, floors 1 to 5 can be swept, 6 can be entered and 7 is locked.
        // Where sweeping is switched off, or on a mission, the cleared floors offer entry again.
        var top = Dungeons.GetDungeonData(dungeon.Index).TopFloor;
        var isLocked = floor.FloorCount > top + 1;
        var canSweep = floor.FloorCount <= top && dungeon.type != DungeonType.SPECIAL && K75PAM.Instant.DungeonSweepingEnable;
        lockObj.Show(isLocked);
        enterBtnObj.Show(!isLocked && !canSweep);
        sweepBtnObj.Show(canSweep);
        // Both buttons get the ticket's icon and price, though at most one of them is on view.
        foreach (var button in (UIButtonLayoutController?[])[enterBtnObj, sweepBtnObj])
        {
            button?.Icon.SetSprite(K75CommonUtil.GetCurrencyIconName(timer.Ticket, isLarge: false));
            button?.SetPrice("1", timer.RemainEntryCount > 0);
        }
    }

    void HandleOnClickEnterBtn()
    {
        if (GeneralUtils.IsBattleTransitionPossible()) Dungeons.RequestStart(floor.DungeonInfoIndex, floor.FloorCount, isSweep: false);
    }

    void OnClickBattleEnter() => MissionEntry.Ask(floor);

    void HandleOnClickSweepBtn() => Dungeons.RequestStart(floor.DungeonInfoIndex, floor.FloorCount, isSweep: true);
}
