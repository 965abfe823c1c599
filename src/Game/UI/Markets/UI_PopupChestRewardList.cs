/*
 * Lists what a chest may hold, with its price and a button to open it. SetData keeps the chest,
 * collects the rows of its box and folds them into lines, which the list's callback then describes
 * by index. Money events redraw only the price, and the button hands the kept chest to Chests.
 * Until SetData has run, chestInfo is null and both of these do nothing.
 */
using Hourgate.Engine;
using static Hourgate.Game.GachaRewardType;

namespace Hourgate.Game;

/// <summary>What a chest may hold, a line for each kind of thing.</summary>
public sealed class UI_PopupChestRewardList : UI_PopupBase
{
    // Bound by name from the layout.
    public UISprite? iconSprite;
    public UILabel? titleLabel, rewardCountLabel;
    public UIWrapContentController? Rewards;
    public UIButtonLayoutController? Open;

    List<BS_BASE_GACHA> lines = [];
    Chest_Info? chestInfo;
    int minGrade, maxGrade; // of the equipment in it

    public void SetData(Chest_Info chest)
    {
        chestInfo = chest;
        iconSprite.SetSprite(chest.Icon);
        titleLabel.SetText(K75Text.Get(chest.TitleLocalIndex));
        ShowPrice();

        var box = CSummonData_Manager.Instance.GetInfo(chest.SummonIndex)?.GachaIndex[0];
        var rows = CGacha_Manager.Instance.GetInfoList().Where(row => row.GachaIndex == box).ToList();
        // Min and Max throw on an empty list of numbers, so DefaultIfEmpty puts in a 0 when the
        // box has no equipment. Ranks 2, 5 and 3 give 2 and 5.
        var grades = rows.Where(row => row.RewardType == EQUIPMENT).Select(row => (int)row.Rank).DefaultIfEmpty().ToList();
        (minGrade, maxGrade) = (grades.Min(), grades.Max());
        // Any piece of equipment, and any artifact, is one line.
        lines = [.. rows.DistinctBy(row => row.RewardType is EQUIPMENT or ARTIFACT ? (row.RewardType, 0) : (row.RewardType, row.Index))];
        // Counts the folded lines, not the rows: three pieces of equipment and one rune make 2.
        rewardCountLabel.SetText(K75Text.Get("1300407", lines.Count));
        Rewards?.Reset(lines.Count);
    }

    protected override void OnStartUI() => Rewards?.SetOnItemUpdate<ChestRewardView>((view, index) => view.SetData(Describe(lines[index]), CountOf(lines[index])));

    protected override void OnEnableUI() => Events.Add(Money.money_update_event, (type, _) => { if (type == chestInfo?.CoinType) ShowPrice(); });

    void ShowPrice()
    {
        if (chestInfo is { } chest) Open?.SetPrice($"{chest.CoinValue:n0}", Money.GetValue(chest.CoinType) >= chest.CoinValue);
    }

    /// <summary>
    /// Equipment and artifacts get a general name and icon, because one line stands for many rows.
    /// What has no case of its own, MAX included, is read as a property, with the parameter telling
    /// which.
    /// </summary>
    RewardText Describe(BS_BASE_GACHA line) => line.RewardType switch
    {
        EQUIPMENT => new(Name: K75Text.Get("174157", minGrade, maxGrade), Icon: "ui_item_random_equipment"),
        ARTIFACT => new(Name: K75Text.Get("174158", minGrade, maxGrade), Icon: "ui_item_random_legacy"),
        CHARACTER => GeneralUtils.RewardString(MailType.MSGTYPE_CHARACTER, line.RewardTypeParam),
        RUNE => GeneralUtils.RewardString(MailType.MSGTYPE_RUNE, line.RewardTypeParam),
        _ => GeneralUtils.RewardString(MailType.MSGTYPE_PROPERTY, line.RewardTypeParam),
    };

    /// <summary>How much of it: between two numbers, or a part of what the player could win now.</summary>
    static string CountOf(BS_BASE_GACHA line)
    {
        // Equal bounds give a single number; 10 and 50 become "10~50".
        if (line.RewardType != MAX) return line.RewardValueMin == line.RewardValueMax ? K75Text.Get("174150", line.RewardValueMin) : K75Text.Get("182016", $"{line.RewardValueMin:n0}~{line.RewardValueMax:n0}");
        // A limit of 0 brings a fixed text, with one of its own for medals; any other limit is
        // written out as a number.
        var limit = line.RewardValueMaxLimit == 0 ? K75Text.Get(line.RewardTypeParam == (int)CurrencyType.PT_STONE_MEDAL ? "chest.medals" : "174156")
            : K75Text.Get("174155", K75CommonUtil.GetUIDisplay1000Mark(line.RewardValueMaxLimit, DamagePointType.Point2, needOnlyNaturalNum: false));
        // For MAX the bounds are stored a hundred times larger than they are shown: 2500 and 5000
        // appear as 25 and 50.
        return $"{K75Text.Get("174153", line.RewardValueMin / 100, line.RewardValueMax / 100)}\n{limit}";
    }

    void HandleOnClickOpenBtn()
    {
        if (chestInfo != null) Chests.On_rq_chest_open(chestInfo);
    }
}
