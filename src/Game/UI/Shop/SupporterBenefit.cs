using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Something that supporter packs are good for: an effect, or further levels of a premium product.</summary>
public sealed record SupporterBenefit(SysEffectType Effect, BS_BASE_SHOP? Product = null)
{
    public string Title => K75Text.Get(Product?.TitleLocalIndex ?? Row?.NameLocalIndex ?? 0);
    public string Icon => Product?.IconName ?? Row?.UIPassiveImageIcon ?? "";

    BS_BASE_SYS_EFFECT? Row => CSysEffect_Manager.Instance.GetInfo((int)Effect);

    /// <summary>All that a pack brings, in its order.</summary>
    public static List<SupporterBenefit> Of(SupporterPackage_Info pack) =>
    [
        .. pack.Buffs.Select(buff => (SysEffectType)buff.Buff_Sys_Index).Where(effect => effect != SysEffectType.NONE).SelectMany(effect =>
            effect == SysEffectType.INCREASE_PREMIUM_LEVEL
                ? Shop.mShopPremiumList.Select(product => new SupporterBenefit(effect, product))
                : [new(effect)]),
    ];

    /// <summary>How much of it a pack brings; "-" for nothing.</summary>
    public string Worth(SupporterPackage_Info pack) => pack.ValueOf(Effect) is not { } value ? "-" : Effect switch
    {
        SysEffectType.INCREASE_PREMIUM_LEVEL => K75ShopUtil.GetShopLevelString(Product, (int)value),
        SysEffectType.INCREASE_GAME_SPEED => $"{value}{K75Text.Get("3000057")}",
        // It counts twice: as the estates earn gold, and as that is paid out or monsters drop their share.
        SysEffectType.INCREASE_MONSTER_GOLD_AMOUNT or SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT => $"{Math.Round(Math.Pow(value * 0.000001, 2) * 100)}%",
        _ => "",
    };
}

/// <summary>A benefit in a list, with what each of one or more packs brings.</summary>
public sealed class SupporterBenefitView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Icon;
    public UILabel? TitleLabel;
    public UILabel[] ValueLabels = [];

    public void SetData(SupporterBenefit benefit, params ReadOnlySpan<SupporterPackage_Info> packs)
    {
        Icon.SetSprite(benefit.Icon);
        TitleLabel.SetText(benefit.Title);
        for (var i = 0; i < ValueLabels.Length; i++)
        {
            var worth = i < packs.Length ? benefit.Worth(packs[i]) : "";
            // Side by side they also say by how many levels they differ.
            var isLevel = packs.Length > 1 && benefit.Product != null && worth != "-";
            ValueLabels[i].SetText(isLevel ? $"+{K75Text.Get("172058", packs[i].ValueOf(benefit.Effect))}\n[cfc8dc]({worth})[-]" : worth);
        }
    }
}
