using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Gives raid stones to the guild, of all three kinds at once.</summary>
public sealed class UI_PopupGuildDonation : UI_PopupBase
{
    const string PlusMinusAmountKey = "PlusMinusAmountKey";

    // Bound by name from the layout.
    public GuildStonesView[] stones = []; // by rarity
    public UIButton? StepBtn, BuffInfoBtn;
    public UIButtonLayoutController? RaidStoneDonationBtn;

    /// <summary>How many a tap on plus or minus is about.</summary>
    static int Step
    {
        get => Host.Current.Preferences.Get(PlusMinusAmountKey, 0) is var step and not 0 ? step : 1;
        set => Host.Current.Preferences.Set(PlusMinusAmountKey, value);
    }

    bool HasChosen => Array.Exists(stones, view => view.Chosen > 0);

    /// <summary>The player gives more or fewer of some stones now.</summary>
    internal void ShowChoice() => RaidStoneDonationBtn?.SetBtnEnable(HasChosen);

    protected override void OnEnableUI()
    {
        Events.Add(ReferenceManager.Instant.GuildRaidStoneInfo, () => Show(isNew: false));
        Events.Busy<rq_donate_guild_raid_stone>(RaidStoneDonationBtn?.Button);
        BuffInfoBtn.Show(K75GuildModel.RaidStoneItemEnable);
        Show(isNew: true);
        ShowStep();
    }

    void Show(bool isNew)
    {
        foreach (var (i, view) in stones.Index()) view.SetData((RaidRarityType)i, isNew);
    }

    void ShowStep() => StepBtn?.Node.GetBelow<UILabel>().SetText(K75Text.Get("160441", Step));

    void HandleOnClickIncreaseRateBtn()
    {
        Step = Step switch { 1 => 10, 10 => 100, 100 => 1, var other => other };
        ShowStep();
    }

    void OnMinus() => GuildStonesView.Tapped?.Change(-Step);
    void OnPlus() => GuildStonesView.Tapped?.Change(Step);

    void OnDonate()
    {
        if (!HasChosen)
        {
            Toast("레이드스톤 기부 갯수가 0 입니다");
            return;
        }
        foreach (var (i, view) in stones.Index())
            if (view.Chosen > 0 && !Session.On_rq_donate_guild_raid_stone((RaidRarityType)i, view.Chosen)) return;
        Close();
    }
}

/// <summary>The raid stones of a rarity: what the guild has, what the player has, and how many of his he gives.</summary>
public sealed class GuildStonesView : UIViewBase
{
    // Bound by name from the layout.
    public UILabel? Name, GuildAmount, Count, Value;

    int own;

    public static GuildStonesView? Tapped => UIButton.Current?.Node.GetAbove<GuildStonesView>();

    public int Chosen { get; private set; }

    /// <param name="isNew">The player has chosen nothing yet.</param>
    public void SetData(RaidRarityType rarity, bool isNew)
    {
        var currency = CurrencyType.PT_RAID_STONE1 + (sbyte)rarity;
        own = (int)Math.Max(0, Money.GetValue(currency));
        Name.SetText(GeneralUtils.CurrencyName(currency));
        GuildAmount.SetText(K75Text.Get("160431", Math.Floor(Guild.MyGuild?.RaidStoneAmounts[(int)rarity] ?? 0)));
        Count.SetText($"{own:n0}");
        Choose(isNew ? 0 : Math.Min(Chosen, own));
    }

    public void Change(int by)
    {
        if (by < 0 && Chosen <= 0) Toast("레이드스톤 기부 갯수가 0 입니다");
        else if (by > 0 && Chosen >= own) Toast("레이드스톤 기부 최대 갯수 입니다");
        else Choose(Math.Clamp(Chosen + by, 0, own));
    }

    void OnMax()
    {
        if (Chosen < own) Choose(own);
        else Toast("레이드스톤 기부 최대 갯수 입니다");
    }

    void Choose(int amount)
    {
        Chosen = amount;
        Value.SetText($"{amount:n0}");
        Node.GetAbove<UI_PopupGuildDonation>()?.ShowChoice();
    }
}
