using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>All lasting bonuses of the player: those in battle, by whom they reach, and those on what is earned and paid.</summary>
public sealed class StatusInventory : UITabMenuMonoBase
{
    // Bound by name from the layout.
    public UIToggleController? Kinds;
    public UIWrapContentController? Battle, Money;

    protected override void OnStartUI()
    {
        Battle?.SetOnItemUpdate<StatusRow>(static (row, index) =>
        {
            var bonus = Account.kBattle_Status_Data[index];
            row.SetData(bonus.kTitle, bonus.SysType, bonus.kSubData);
        });
        Money?.SetOnItemUpdate<StatusRow>(static (row, index) =>
        {
            var bonus = Account.kMoney_Status_Data[index];
            row.SetData(bonus.kTitle, bonus.SysType, bonus.kValue);
        });
        if (Kinds != null) Events.Add(Kinds.Changed, Show);
    }

    protected override void OnEnableUI()
    {
        // What was put on just now counts already.
        K75SysEffectManager.Instant.LateUpdateData();
        Account.UpdateSysData();
        Show(Kinds?.Selected ?? 0);
    }

    void Show(int kind)
    {
        Battle.Show(kind == 0);
        Money.Show(kind == 1);
        if (kind == 0) Battle?.Reset(Account.kBattle_Status_Data.Count);
        else Money?.Reset(Account.kMoney_Status_Data.Count);
    }
}

/// <summary>One of them: where it is from, and for whom.</summary>
public sealed class StatusRow : UIViewBase
{
    // Bound by name from the layout.
    public UILabel? itemName, signLabel;

    StatusLine[]? lines;

    public void SetData(string title, SysEffectType type, params string[][] values)
    {
        itemName.SetText(title);
        signLabel.SetText(K75Text.Get(GeneralUtils.IsDiscount(type) ? "status.discount" : K75AccountModel.IsMultipliedByHero(type) ? "status.hero"
            : GeneralUtils.IsEffectMultiplyType(type) ? "status.product" : "status.sum"));
        lines ??= [.. Node.GetAllBelow<StatusLine>(hidden: true)];
        for (var i = 0; i < lines.Length; i++) lines[i].SetData(values[i]);
    }
}

/// <summary>What each source gives, and the total.</summary>
public sealed class StatusLine : Component
{
    static readonly Colour some = Colour.FromRgb(0x241b2f), none = Colour.FromRgb(0x947a52);

    // Bound by name from the layout.
    public UILabel[] values = [];

    public void SetData(string[] texts)
    {
        for (var i = 0; i < values.Length; i++)
        {
            var isNone = texts[i] == "0%";
            values[i].SetText(texts[i]);
            values[i].SetColour(isNone ? none : some);
            values[i].Bold = !isNone;
        }
    }
}
