using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The hero's dances, those first that he has learnt, and what they do together.</summary>
public sealed class DanceInventory : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UIWrapContentController? List;
    public UILabel? danceBonusMaxLevelLabel;

    List<BS_BASE_HERO_DANCE_DATA> dances = [];

    static K75HeroDanceModel Model => Models.mlHeroDance;

    protected override void OnStartUI() => List?.SetOnItemUpdate<DanceCardVP>((card, index) => card.SetData(dances[index], Model.IsUnlocked(dances[index])));

    protected override void OnEnableUI()
    {
        dances = [.. K75HeroDanceModel.DanceInfoList.OrderByDescending(Model.IsUnlocked)];
        List?.Reset(dances.Count);
        danceBonusMaxLevelLabel.SetText($"+{Model.KnightGoldLevelMax:n0}");
    }
}
