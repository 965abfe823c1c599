using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a knight has done in a battle, beside what the best has done. It stands on the layout piece "feat".</summary>
public sealed class DungeonDamageInfoView : UIViewBase
{
    (K75CharacterData? Knight, int Upgrades, int Promotion) shown;

    // Bound by name from the layout piece.
    public KnightView? Portrait;
    public UISprite? areaIcon, charRankSprite;
    public Node? deadEffectObj;
    public UILabel? rankLabel, nameLabel, upgradeLevelLabel, damageLabel;
    public UIProgressBar? damageProgress;

    /// <summary>Shows as many of them as there are views.</summary>
    public static void ShowAll(DungeonDamageInfoView[] views, IReadOnlyList<KnightDamage> knights, DamagePointType decimals = DamagePointType.Point2)
    {
        for (var i = 0; i < views.Length; i++)
        {
            views[i].Show(i < knights.Count);
            if (i < knights.Count) views[i].SetData(knights, i, decimals);
        }
    }

    /// <param name="place">Among the knights, from 0.</param>
    public void SetData(IReadOnlyList<KnightDamage> knights, int place, DamagePointType decimals = DamagePointType.Point2)
    {
        var feat = knights[place];
        var isSame = feat.Knight == shown.Knight;
        ShowKnight(feat.Knight);
        rankLabel.SetNumber(place + 1);
        damageLabel.SetNumber(K75CommonUtil.Shorten(feat.Damage, decimals));
        damageProgress.SetValue(knights[0].Damage > 0 ? (float)(feat.Damage / knights[0].Damage).ToDouble() : 0, 1);
        deadEffectObj.Show(feat.HasFallen);
        // The mark shrinks into place where somebody falls. Where one who lies already is passed by another, it just comes along.
        if (!isSame) deadEffectObj?.Get<TweenScale>()?.JumpToEnd();
    }

    // PERF: every blow asks for it.
    void ShowKnight(K75CharacterData knight)
    {
        if ((knight, knight.upgradeLv, knight.promotionLv) is var now && now == shown) return;
        shown = now;
        if (knight.table is not { } row) return;
        nameLabel.SetText(K75Text.Get(row.LocalNameIndex));
        areaIcon.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(row.Area, isBasic: true));
        charRankSprite.Show(knight.promotionLv > 1);
        charRankSprite.SetSprite(GeneralUtils.GetCharRarityTextSprite(knight.promotionLv));
        upgradeLevelLabel.Show(knight.upgradeLv > 0);
        upgradeLevelLabel.SetText(GeneralUtils.GetUpgradeLvl(knight.upgradeLv));
        Portrait?.SetData(knight);
    }
}
