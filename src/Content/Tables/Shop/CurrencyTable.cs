using Hourgate.Game;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Content;

/// <summary>The names of the currencies stand in content/texts/currencies.txt, under 29500 plus the currency.</summary>
sealed class CurrencyTable : Table<CurrencyIconData_Info>
{
    protected override void Fill()
    {
        Currency(PT_GOLD, "coin");
        Currency(PT_DIAMOND, "diamond");
        Currency(PT_STONE_CORE, "core");
        Currency(PT_STONE_MEDAL, "medal");
        Currency(PT_GUILD_COIN, "guild-coin");
    }

    void Currency(CurrencyType type, string icon) =>
        Add(new() { Index = (int)type, LocalIndex = 29500 + (int)type, SmallName = icon, NormalName = icon, LargeName = icon });
}
