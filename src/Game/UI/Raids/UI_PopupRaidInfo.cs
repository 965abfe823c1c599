using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The rules of raids: what holds for all, and what for each boss.</summary>
public sealed class UI_PopupRaidInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UITabMenuController? Pages;
    public UILabel? PartyRules;
    public RaidBossInfo[] raidBossInfo = [];

    protected override void OnEnableUI()
    {
        Pages?.SelectTabMenu(0);
        PartyRules.SetText(K75Text.Get("460481", K75PAM.Instant.RaidRuneDamageAndHpPercent));
        foreach (var (i, page) in raidBossInfo.Index()) page.SetBossInfo(Raids.RaidInfos[i]);
    }
}

/// <summary>How a boss fights, what makes him angry, and what helps against him.</summary>
public sealed class RaidBossInfo : UIViewBase
{
    const int FirstHint = 260421; // two for each boss

    // Bound by name from the layout.
    public RaidBossView? Boss;
    public TraitsView? Traits;
    public UILabel? Name;
    public Node[] Angers = []; // lines, in the order of the table
    public UILabel[] Hints = [];

    public static string Hint(RaidInfo raid, int which) => K75Text.Get(FirstHint + 2 * (int)raid.RarityType + which);

    public void SetBossInfo(RaidInfo raid)
    {
        if (raid.LevelTable is not { } level || raid.BossData?.table is not { } row) return;
        Boss?.SetData(raid);
        Traits?.SetData(row);
        Name.SetText(K75Text.Get(row.LocalNameIndex));
        foreach (var (i, line) in Angers.Index()) line.Find<UILabel>("Words/Value").SetText(level.UltimateChardeAttr[i].ToString(CultureInfo.InvariantCulture));
        foreach (var (i, label) in Hints.Index()) label.SetText(Hint(raid, i));
    }
}
