/*
 * Fills the popup that follows a dungeon visit, from the answer and from what Dungeons still holds
 * of that play. SetData writes title, rewards and tickets; subclasses call it first and then add
 * their own parts. While it is open, a change of money redraws the ticket counts, and the start of
 * a battle closes it.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a visit to a dungeon has come to, and the way back in.</summary>
public abstract class DungeonResultPopup : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? dungeonTitleLabel;
    public RewardView[] rewards = [];
    public UIButtonLayoutController? retryButton;

    public virtual void SetData(rs_dungeon_end answer)
    {
        dungeonTitleLabel.SetText(K75Text.Get("dungeon.floor", K75Text.Get(Dungeons.PlayDungeon?.TitleLocalIndex ?? 0), Dungeons.PlayFloorCount));
        ShowRewards(answer);
        ShowTickets();
    }

    protected override void OnEnableUI()
    {
        Events.Add(Money.currency_data_update_event, _ => ShowTickets());
        Events.Add(Dungeons.BattleStarted, Close);
    }

    /// <summary>
    /// Virtual, so that SetData and the money event also reach the further buttons of a subclass.
    /// </summary>
    protected virtual void ShowTickets() => ShowTickets(retryButton);

    /// <summary>A button to a floor takes one of those that the player has left.</summary>
    private protected static void ShowTickets(UIButtonLayoutController? button)
    {
        var timer = Dungeons.GetTimer(Dungeons.PlayDungeon?.type ?? DungeonType.NORMAL);
        button?.Icon.SetSprite(K75CommonUtil.GetCurrencyIconName(timer.Ticket, isLarge: false));
        button?.SetPrice($"{timer.RemainEntryCount}/{timer.MaxCount}", timer.RemainEntryCount > 0);
    }

    void ShowRewards(rs_dungeon_end answer)
    {
        // The local Show moves place on with each reward, so it ends as the number of slots
        // filled. The multiplier goes with currencies only; souls keep the default of 1.
        var (place, times) = (0, K75DungeonModel.GetBonusMultiplyValue(answer.dungeonIndex));
        foreach (var (code, amount) in answer.currencytypes.Zip(answer.currencyamounts))
            Show(MailType.MSGTYPE_PROPERTY, (int)K75DungeonModel.CovertDungeonRewardCurrencyType(code), amount, times);
        if (answer.soulstoneAmount > 0) Show(MailType.MSGTYPE_CHARACTER_SOUL, answer.soulstoneIndex, answer.soulstoneAmount);
        // With 4 slots and 2 rewards place is 2 here, and slots 2 and 3 are hidden.
        for (; place < rewards.Length; place++) rewards[place].Show(false);

        void Show(MailType kind, int what, double amount, int times = 1)
        {
            // Rewards beyond the last slot are dropped, or the index would overrun the array.
            if (place == rewards.Length) return;
            rewards[place].Show();
            rewards[place++].SetData(kind, what, amount, times);
        }
    }

    void HandleOnClickRetryBtn() => Dungeons.RequestStart(Dungeons.PlayDungeonInfoIndex, Dungeons.PlayFloorCount, Dungeons.IsSweep, goesToShop: Close);
}
