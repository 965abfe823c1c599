using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a knight has done in a battle, beside what the best has done. It stands on the layout piece "feat".</summary>
public sealed class DungeonDamageInfoView : UIViewBase
{
    K75CharacterData? knight;

    // Bound by name from the layout piece.
    public KnightView? Portrait;
    public UISprite? areaIcon;
    public Node? deadEffectObj;
    public UILabel? rankLabel, nameLabel, damageLabel;
    public UIProgressBar? damageProgress;

    /// <summary>Shows as many of them as there are views.</summary>
    public static void ShowAll(DungeonDamageInfoView[] views, IReadOnlyList<KnightDamage> knights)
    {
        for (var i = 0; i < views.Length; i++)
        {
            views[i].Show(i < knights.Count);
            if (i < knights.Count) views[i].SetData(knights, i);
        }
    }

    /// <param name="place">Among the knights, from 0.</param>
    public void SetData(IReadOnlyList<KnightDamage> knights, int place)
    {
        var feat = knights[place];
        if (feat.Knight != knight) ShowKnight(feat.Knight);
        rankLabel.SetNumber(place + 1);
        damageLabel.SetNumber(K75CommonUtil.Shorten(feat.Damage, DamagePointType.Point2));
        damageProgress.SetValue(knights[0].Damage > 0 ? (float)(feat.Damage / knights[0].Damage).ToDouble() : 0, 1);
        deadEffectObj.Show(feat.HasFallen);
    }

    void ShowKnight(K75CharacterData shown)
    {
        knight = shown;
        if (shown.table is not { } row) return;
        nameLabel.SetText(K75Text.Get(row.LocalNameIndex));
        areaIcon.SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(row.Area, isBasic: true));
        Portrait?.SetData(shown);
    }
}
