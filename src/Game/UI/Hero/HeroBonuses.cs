using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a rebirth makes of the hero's level and of all that follows from it.</summary>
public sealed class HeroBonuses : Component
{
    // Bound by name from the layout.
    public ChangeView? HeroLevel, Gold, Knights, Medals, Cores, Estates, InARow, Melee;

    /// <param name="patience">The percent for rebirths in a row, which don't follow from the level.</param>
    public void Show(int from, int to, string patienceBefore, string patience)
    {
        HeroLevel?.SetData($"Lv.{from:n0}", $"Lv.{to:n0}");
        Set(Gold, K75Formula.GetGoldObtainByHeroLevelRatio);
        Set(Knights, GeneralUtils.BonusKnightStatByHeroLevel);
        Set(Melee, GeneralUtils.BonusMeleeHpByHeroLevel);
        Set(Medals, GeneralUtils.BonusMedalAmountByHeroLevel);
        Set(Cores, GeneralUtils.BonusCoreAmountByHeroLevel);
        Estates?.SetData(Discount(from), Discount(to));
        InARow?.SetData($"+{patienceBefore}%", $"+{patience}%");

        void Set(ChangeView? view, Func<int, double> bonus) => view?.SetData(Percent(bonus(from)), Percent(bonus(to)));
    }

    static string Percent(double value) => $"+{Write(value)}%";
    static string Discount(int heroLevel) => $"{Write(K75CommonUtil.ConvertBonusToDiscount(GeneralUtils.BonusCityDecreaseAmountByHeroLevel(heroLevel)))}%";

    static string Write(double value) => value < 1000 ? $"{value:0.#}" : K75CommonUtil.GetPercent(value);
}
