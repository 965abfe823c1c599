using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Makes the party stronger while it fights a raid's boss, for points and with luck. It stands on the layout piece "raid-upgrade".</summary>
public sealed class RaidUpgradeButton : UIViewBase
{
    // Bound by name from the layout piece.
    public UIButtonLayoutController? Button;
    public UILabel? AmountLabel, PercentLabel, RequiredPointLabel;
    public UIEffectPlayer? Success, Fail;

    /// <summary>After the last step there is no luck to be had.</summary>
    bool IsMax => Raids.UpgradePercents[dataIndex] == 0;

    /// <param name="type">Attack, hit points or critical damage.</param>
    public void SetData(int type)
    {
        dataIndex = type;
        AmountLabel.SetText(K75Text.Get($"{260800 + type}", Raids.UpgradeMultipliers[type]));
        PercentLabel.SetText(IsMax ? "MAX" : K75Text.Get("260805", Raids.UpgradePercents[type]));
        RequiredPointLabel.SetText($"{Raids.UpgradeRequiredPoints[type]}P");
        RequiredPointLabel?.Node.Parent.Show(!IsMax);
    }

    /// <summary>Green is what he can pay for, as everywhere: nobody takes that for a mere figure.</summary>
    public void ShowPoints() => Button?.SetBtnEnable(!IsMax && Raids.UpgradePoint >= Raids.UpgradeRequiredPoints[dataIndex]);

    /// <summary>The server has drawn the lot.</summary>
    public void ShowOutcome(bool isSuccess)
    {
        SetData(dataIndex);
        (isSuccess ? Success : Fail)?.PlayEffect();
    }

    void OnClick()
    {
        if (IsMax) return;
        if (Raids.UpgradePoint < Raids.UpgradeRequiredPoints[dataIndex]) Toast("260806");
        else Session.On_rq_guildraid_enchant(dataIndex);
    }
}
