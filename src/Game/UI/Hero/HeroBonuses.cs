using Hourgate.Engine;
using static Hourgate.Game.DamagePointType;

namespace Hourgate.Game;

/// <summary>What a rebirth makes of the hero's level and of all that follows from it.</summary>
public sealed class HeroBonuses : Component
{
    // Bound by name from the layout.
    public ChangeView? HeroLevel, Gold, Knights, Medals, Cores, Estates, InARow, Melee;

    public void Show(int from, int to, string rowFrom, string rowTo)
    {
        HeroLevel?.SetData($"Lv.{from:n0}", $"Lv.{to:n0}");
        Set(Gold, K75Formula.GetGoldObtainByHeroLevelRatio);
        Set(Knights, GeneralUtils.BonusKnightStatByHeroLevel);
        Set(Melee, static level => (GeneralUtils.HeroLvlTable?.LvUpMeleeStatPercent ?? 0) * (level - 1));
        Set(Medals, GeneralUtils.BonusMedalAmountByHeroLevel);
        Set(Cores, GeneralUtils.BonusCoreAmountByHeroLevel);
        Set(Estates, GeneralUtils.BonusCityDecreaseAmountByHeroLevel);
        InARow?.SetData($"+{rowFrom}%", $"+{rowTo}%");

        void Set(ChangeView? view, Func<int, double> bonus) => view?.SetData(Percent(bonus(from)), Percent(bonus(to)));
    }

    public static string Percent(double value) => $"+{K75CommonUtil.GetUIDisplay1000Mark(value, Point2, needOnlyNaturalNum: true)}%";
}
