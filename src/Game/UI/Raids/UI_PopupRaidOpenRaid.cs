/*
 * Shows what it costs to open a raid and sends the request when the player confirms. SetData keeps
 * the raid and fills the popup, and ShowPrice runs again when the guild's stones change. The popup
 * closes on the news that a raid is open, not on the tap itself.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Asks whether the guild's stones may go for a raid.</summary>
public sealed class UI_PopupRaidOpenRaid : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? PurchaseDescLabel, Hint;
    public RaidBossView? Boss;
    public UIButtonLayoutController? ConfirmBtn;

    RaidInfo? raid;

    /// <summary>
    /// Any rank but Member may open a raid.
    /// </summary>
    static bool MayOpen => Guild.MyUserGuildMemberType != K75GuildModel.GuildMemberType.Member;

    public void SetData(RaidInfo raid)
    {
        this.raid = raid;
        Boss?.SetData(raid);
        PurchaseDescLabel.SetText(K75Text.Get("260301", GeneralUtils.RaidRarityTypeName(raid.RarityType), K75Text.Get(raid.BossData?.table?.LocalNameIndex ?? 0)));
        // One label serves both obstacles; when both apply, the text about rank wins over the one
        // about the hero's level.
        Hint.Show(!MayOpen || !raid.IsHeroReady);
        Hint.SetText(!MayOpen ? K75Text.Get("265002") : K75Text.Get("260214", raid.InfoTable?.HeroLevelLimit, GeneralUtils.RaidRarityTypeName(raid.RarityType)));
        ConfirmBtn?.Icon.SetSprite(K75CommonUtil.GetCurrencyIconName(raid.EntranceCurrencyType, isLarge: false));
        ShowPrice();
    }

    protected override void OnEnableUI()
    {
        Events.Add(ReferenceManager.Instant.RaidOpen, Close);
        Events.Add(ReferenceManager.Instant.RaidStatus, () => { if (Raids.IsRaidOpen) Close(); }); // somebody else was faster
        Events.Add(ReferenceManager.Instant.GuildRaidStoneInfo, ShowPrice);
        Events.Busy<rq_guildraid_open>(ConfirmBtn?.Button);
    }

    void ShowPrice()
    {
        // News of the stones may come before SetData has named a raid.
        if (raid != null) ConfirmBtn?.SetPrice($"{raid.EntranceCurrencyAmount}", raid.CanPay, isReady: MayOpen);
    }

    // The server tells what is missing.
    void OnClickConfirmBtn()
    {
        if (raid != null) Session.On_rq_guildraid_open(raid.RarityType);
    }
}
