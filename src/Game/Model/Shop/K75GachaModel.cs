using Hourgate.Engine;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Game;

/// <summary>Summons, and what they brought.</summary>
public sealed class K75GachaModel : K75Model
{
    const float ResultDelay = 0.3f, ShopDelay = 0.2f, ShortToast = 0.5f;

    /// <summary>The shop's list of items, where tickets are.</summary>
    const int TicketShelf = 2, TicketFilter = 1;

    static readonly CurrencyType[]
        premiumTickets = [PT_SUMMON_P_TICKET_KNIGHT, PT_SUMMON_P_TICKET_EQUIP, PT_SUMMON_P_TICKET_ARTIFACT],
        normalTickets = [PT_SUMMON_N_TICKET_KNIGHT, PT_SUMMON_N_TICKET_EQUIP, PT_SUMMON_N_TICKET_ARTIFACT],
        premiumPoints = [PT_DEFINITE_SUMMON_P_CHAR_POINT, PT_DEFINITE_SUMMON_P_EQUIP_POINT, PT_DEFINITE_SUMMON_P_ARTIFACT_POINT],
        normalPoints = [PT_SUMMON_N_CHAR_POINT, PT_SUMMON_N_EQUIP_POINT, PT_SUMMON_N_ARTIFACT_POINT];

    /// <summary>What the shop gives for normal points.</summary>
    static readonly int[] pointProducts = [Products.KnightTicket, Products.EquipmentTicket, Products.ArtifactTicket];

    readonly Dictionary<int, Deadline> nextFree = []; // by table index
    readonly HashSet<int> freeSummons = []; // those that the player was told of
    readonly SimpleTimer summon_buy_timer = new(), goToSubTab_timer = new();
    int goToSubTab_mode, goToSubTab_filter;
    GenericPopup? question; // whether to go to the shop

    /// <summary>A summon has become free; its table index.</summary>
    public readonly Handlers<int> CallBack_FreeTicket = new();

    /// <summary>The player wants to go to a shelf of the shop, with a filter. The shop is open by then.</summary>
    public readonly Handlers<int, int> GoToSubTab = new();

    /// <summary>A ticket was bought for points.</summary>
    public readonly Handlers<CurrencyType, double> TicketBought = new();

    public GachaData CharGachaData => field ??= new(SummonTab.Character);
    public GachaData EquipGachaData => field ??= new(SummonTab.Equipment);
    public GachaData ArtifactGachaData => field ??= new(SummonTab.Artifact);

    /// <summary>What the last summon brought.</summary>
    public rs_summon_buy? summon_buy_protocol { get; private set; }

    /// <summary>Whether each thing that it brought is new to the player, by table index.</summary>
    public Dictionary<int, bool> IsOwnedDict { get; } = [];

    public GachaData GetType2GachaData(SummonTab type) => type switch
    {
        SummonTab.Character => CharGachaData,
        SummonTab.Equipment => EquipGachaData,
        _ => ArtifactGachaData,
    };

    /// <summary>Seconds until a summon is free; 0 for one that doesn't wait.</summary>
    public float GetRemainTime(int tableIndex) => (float)nextFree.GetValueOrDefault(tableIndex).Left;

    public static CurrencyType GetTicketType_Normal(SummonTab type) => normalTickets[(int)type];
    public static CurrencyType GetTicketType_Premium(SummonTab type) => premiumTickets[(int)type];
    public static double GetPoint_PremiumMileage(SummonTab type) => Math.Max(0, Money.GetValue(premiumPoints[(int)type]));
    public static double GetPoint_NormalMileage(SummonTab type) => Math.Max(0, Money.GetValue(normalPoints[(int)type]));

    /// <summary>How many normal points a ticket costs.</summary>
    public static int GetShopPrice_NormalMileage(SummonTab type) => CShop_Manager.Instance.GetInfo(pointProducts[(int)type])?.PaymentCost ?? 100;
    public static bool IsAllowExchange_NormalMileage(SummonTab type) => GetPoint_NormalMileage(type) >= GetShopPrice_NormalMileage(type);
    public static bool IsMileage2TicketIndex(int product) => pointProducts.Contains(product);

    /// <summary>Buys a ticket for normal points.</summary>
    public static void ExchangeTicket_NormalMileage(SummonTab type) => Session.On_rq_purchase_item(pointProducts[(int)type]);

    /// <summary>Whether the player can pay a summon; if not, and if wanted, tells him so and where to find more.</summary>
    /// <param name="finishCallback">Runs when the player goes to the shop.</param>
    public bool CheckVaildCurrency(double needValue, CurrencyType type, bool showMsg, Action? finishCallback = null)
    {
        var isEnough = Money.CanAfford(type, needValue);
        if (isEnough || !showMsg) return isEnough;
        if (premiumTickets.Contains(type)) GoToTabShop(K75Text.Get("소환권이 부족합니다."), TicketShelf, TicketFilter, "", finishCallback);
        else Popups.AddToastMsg(null, K75Text.Get(type == PT_DIAMOND ? "1300686" : "1300687"), ShortToast);
        return false;
    }

    /// <summary>Asks whether to go to a shelf of the shop.</summary>
    public void GoToTabShop(string msg, int subTab, int subFilter, string okText, Action? finishCallback)
    {
        question = Popups.AddMsgBoxOkCancel(Go, null, msg, okText == "" ? K75Text.Get("이동") : okText);

        void Go()
        {
            finishCallback?.Invoke();
            GoToShelf(subTab, subFilter);
        }
    }

    /// <summary>Takes that question away: what was missing has come.</summary>
    public void StayHere() => question.OrNone()?.RemoveView();

    /// <summary>Opens the shop, and a moment later the shelf.</summary>
    public void GoToShelf(int subTab, int subFilter)
    {
        (goToSubTab_mode, goToSubTab_filter) = (subTab, subFilter);
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)?.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.SHOP);
        goToSubTab_timer.Start();
    }

    public override void UpdateFrame(float elapsed)
    {
        foreach (var (index, free) in nextFree)
            if (free.Left <= 0 && freeSummons.Add(index)) CallBack_FreeTicket.Call(this, index);
        if (summon_buy_timer.isPlaying && summon_buy_timer.IsExpired(ResultDelay))
        {
            Popups.SetLoading(false);
            ShowResult();
        }
        if (goToSubTab_timer.isPlaying && goToSubTab_timer.IsExpired(ShopDelay))
        {
            goToSubTab_timer.Stop();
            GoToSubTab.Call(this, goToSubTab_mode, goToSubTab_filter);
        }
    }

    public void SummonInit(rs_summon_list answer)
    {
        if (!Fits(answer, answer.tableIndices, answer.remainTimes)) return;
        foreach (var (index, seconds) in answer.tableIndices.Zip(answer.remainTimes))
        {
            if (seconds < 0) nextFree.Remove(index);
            else nextFree[index] = new() { Left = seconds };
            // Lists come often. What was free in the last one is no news, and the player may have looked at it.
            if (seconds > 0) freeSummons.Remove(index);
        }
    }

    public void SummonPurchase(rs_summon_buy answer)
    {
        if (!Fits(answer, answer.propertyTypes, answer.propertyAmounts) || !Fits(answer, answer.rewardType, answer.rewardTypeParam, answer.rewardValue)) return;
        foreach (var (type, amount) in answer.propertyTypes.Zip(answer.propertyAmounts)) Money.SetValue((CurrencyType)type, amount, permitSetGold: false);
        if (CSummonData_Manager.Instance.GetInfo(answer.tableindex) is not { } row) return;
        if (row.IsFreeAtTimes) Session.On_rq_summon_list();
        else Money.PayGold(row.PropertyType, row.Price);

        // The server adds the things only after this answer.
        IsOwnedDict.Clear();
        foreach (var (type, index) in answer.rewardType.Zip(answer.rewardTypeParam))
            if (Summoned.Find((MailType)type, index) is { } one) IsOwnedDict.TryAdd(index, one.IsNew);

        summon_buy_protocol = answer;
        if (answer.rewardType.Count == 1)
        {
            ShowResult();
            return;
        }
        Popups.SetLoading(true);
        summon_buy_timer.Start();
    }

    /// <summary>A ticket was bought for normal points.</summary>
    public void ReceiveProcess_Mileage2Ticket(rs_purchase_item answer)
    {
        if (answer.purchaseItemAmount.Count == 0 || CShop_Manager.Instance.GetInfo(answer.shopIndex) is not { } product) return;
        var (type, amount) = ((CurrencyType)product.GoodsParam[0], answer.purchaseItemAmount[0]);
        Money.AddValue(type, amount, characterUpdateCheck: true);
        TicketBought.Call(this, type, amount);
    }

    void ShowResult()
    {
        summon_buy_timer.Stop();
        if (summon_buy_protocol is { } answer) Popups.RequestOpenPopUpUI<UI_PopupSummonDirection>(UI_TYPE.UI_SUMMON_DIRECTION_POPUP)?.SetData(answer);
    }
}
