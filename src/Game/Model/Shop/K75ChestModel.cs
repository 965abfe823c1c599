using Hourgate.Engine;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Game;

/// <summary>Chests, and the keys that open them: the clock hands some out, others are found on the road.</summary>
public sealed class K75ChestModel : K75Model
{
    Deadline nextKey, asked;

    /// <summary>Keys of time that the player holds.</summary>
    public int ChestRemainCount { get; private set; }

    /// <summary>So many of them the clock hands out before it waits.</summary>
    public static int TotalCount => K75PAM.Instant.ChestTimeBoxMaxCount;

    /// <summary>Seconds until the next one.</summary>
    public double RemainTime => nextKey.Left;

    /// <summary>How many of the other chests the keys of the road would open, each by itself.</summary>
    public int PossibleOpenCount { get; private set; }

    public readonly Handlers RefreshTimeBoxInfo = new();

    /// <summary>Tells <see cref="RemainTime"/> every frame, in whole seconds.</summary>
    public readonly Handlers<int> RefreshTimeBoxTime = new();
    public readonly Handlers<int> RefreshStageBoxGuide = new();

    /// <summary>The chests that a kind of key opens.</summary>
    public static List<Chest_Info> GetChestList(CurrencyType key) => [.. CChest_Manager.Instance.GetInfoList().Where(chest => chest.CoinType == key)];

    public override void Initialize()
    {
        Session.EventDisconnected.Add(() => asked.Left = 0); // no answer comes any more
        Money.money_update_event.Add((type, _) =>
        {
            if (type == PT_CHEST_KEY_STAGE) RefreshChestStageGuide();
        });
    }

    public override void UpdateFrame(float elapsed)
    {
        if (RemainTime <= 0 && ChestRemainCount < TotalCount && asked.Left <= 0 && IsOnline) AskForKeys();
        RefreshTimeBoxTime.Call(this, (int)RemainTime);
    }

    /// <summary>Opens a chest if there are keys. Those of the road are slowly found, so the player is asked first.</summary>
    public void On_rq_chest_open(Chest_Info chest)
    {
        var isOfRoad = chest.CoinType == PT_CHEST_KEY_STAGE;
        if (Money.GetValue(chest.CoinType) < chest.CoinValue) Toast(isOfRoad ? "174162" : "174164");
        else if (!isOfRoad) RequestChestOpen(chest);
        else Popups.AddMsgBoxOkCancel(
            () => RequestChestOpen(chest), null, K75Text.Get("174152", K75Text.Get(chest.TitleLocalIndex)), currencyType: chest.CoinType, currencyAmount: chest.CoinValue);
    }

    public void Net_rs_chest_open(rs_chest_open answer)
    {
        if (!PacketResults.Succeeds(answer.result) || !Fits(answer, answer.rewardType, answer.rewardTypeParam, answer.rewardValue)
            || !Fits(answer, answer.propertyTypes, answer.propertyAmounts)) return;
        for (var i = 0; i < answer.propertyTypes.Count; i++)
            Money.SetValue((CurrencyType)answer.propertyTypes[i], answer.propertyAmounts[i], permitSetGold: false);
        Popups.RequestOpenPopUpUI<UI_PopupObtainChestItem>(UI_TYPE.UI_POPUP_OBTAIN_CHEST_ITEM)?.SetData(answer);
        AskForKeys();
    }

    public void Net_rs_currency_data(rs_currency_data answer)
    {
        if (answer.type.Count == 0 || !Fits(answer, answer.type, answer.propertyAmount, answer.remainTime)) return;
        if (answer.type.IndexOf((sbyte)PT_CHEST_KEY_TIME) is >= 0 and var i) (ChestRemainCount, nextKey.Left) = ((int)answer.propertyAmount[i], answer.remainTime[i]);
        asked.Left = 0;
        RefreshTimeBoxInfo.Call(this);
    }

    static void RequestChestOpen(Chest_Info chest) =>
        Session.On_rq_chest_open(chest.Index, (float)K75Formula.RebirthEarnCoreMultiplier(), (float)K75Formula.RebirthEarnMedalMultiplier());

    void AskForKeys()
    {
        asked.Left = Patience;
        Session.On_rq_currency_data(PT_CHEST_KEY_TIME);
    }

    void RefreshChestStageGuide()
    {
        PossibleOpenCount = GetChestList(PT_CHEST_KEY_STAGE).Count(static chest => Money.GetValue(chest.CoinType) >= chest.CoinValue);
        RefreshStageBoxGuide.Call(this, PossibleOpenCount);
    }
}
