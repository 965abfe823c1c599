using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What there is to know of a raid from outside: its boss, his health, and who had better stay at home.</summary>
public abstract class RaidFrame : UIViewBase
{
    // Bound by name from the layout.
    public RaidBossView? Boss;
    public UILabel? RaidTypeLabel, RaidNameLabel, RaidLvlLabel, RaidHPLabel;
    public UIProgressBar? RaidHPProgressBar;
    public Node[] peoples = []; // in the order of their numbers
    public Node? Immunity;

    protected RaidInfo? Raid { get; private set; }

    public virtual void SetRaidData(RaidInfo raid)
    {
        Raid = raid;
        Boss?.SetData(raid);
        RaidTypeLabel.SetText(GeneralUtils.RaidRarityTypeName(raid.RarityType));
        RaidTypeLabel.SetColour(GeneralUtils.RaidRarityTypeColor(raid.RarityType));
        RaidNameLabel.SetText(K75Text.Get(raid.BossData?.table?.LocalNameIndex ?? 0));
        RaidLvlLabel.SetText($"Lv. {raid.LevelTable?.RaidLevel}");
        ShowHealth(raid);
        ShowConditions(raid);
    }

    /// <summary>A boss whom nobody fights is well, whatever the last raid has done to him.</summary>
    void ShowHealth(RaidInfo raid)
    {
        var left = raid.IsOpen || raid.CurrentHP > 0 ? raid.CurrentHP : raid.MaxHP;
        RaidHPProgressBar.SetValue(raid.MaxHP > 0 ? (float)(left / raid.MaxHP).ToDouble() : 1, 1);
        RaidHPLabel.SetText($"{Short(left)}/{Short(raid.MaxHP)}");
    }

    void ShowConditions(RaidInfo raid)
    {
        foreach (var (i, people) in peoples.Index())
        {
            people.Find("Banned").Show(raid.IsOpen && raid.BannedArea.Contains((CharacterArea)(i + 1)));
            people.Find("Undecided").Show(!raid.IsOpen);
        }
        Immunity.Show(raid.IsOpen);
        if (!raid.IsOpen) return;
        Immunity?.Find<UISprite>("Icon").SetSprite(GeneralUtils.RaidImmunityTypeSprite(raid.ImmuneType));
        Immunity?.Find<UILabel>("Percent").SetText($"{raid.ImmunePercent}%");
    }

    protected static string Short(BigDecimal amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, needOnlyNaturalNum: false);
}
