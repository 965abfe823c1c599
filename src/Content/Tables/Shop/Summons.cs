using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.GachaRewardType;
using static Hourgate.Game.SummonType;

namespace Hourgate.Content;

/// <summary>
/// An altar, which has normal summons and premium ones. Odds are hundredths of a percent by grade, from 1; players read
/// them in content/texts/summons.txt, and ./dev check compares.
/// </summary>
sealed record Altar(GachaRewardType Kind, SummonType Normal, string Icon, int Diamonds, int[] NormalOdds, int[] PremiumOdds)
{
    static readonly int[] Things = [5500, 3000, 1200, 250, 40, 10], PremiumThings = [0, 0, 7000, 2400, 500, 100];

    public static readonly Altar[] All =
    [
        new(CHARACTER, Nomal_Char, "altar-knight", 200, [5500, 3300, 1040, 150, 10], [0, 0, 8900, 1000, 100])
            { Tickets = [PT_SUMMON_N_TICKET_KNIGHT, PT_SUMMON_P_TICKET_KNIGHT], Points = [PT_SUMMON_N_CHAR_POINT, PT_DEFINITE_SUMMON_P_CHAR_POINT] },
        new(EQUIPMENT, Nomal_Equipment, "altar-equipment", 100, Things, PremiumThings)
            { Tickets = [PT_SUMMON_N_TICKET_EQUIP, PT_SUMMON_P_TICKET_EQUIP], Points = [PT_SUMMON_N_EQUIP_POINT, PT_DEFINITE_SUMMON_P_EQUIP_POINT] },
        new(ARTIFACT, Nomal_Artifact, "altar-relic", 100, Things, PremiumThings)
            { Tickets = [PT_SUMMON_N_TICKET_ARTIFACT, PT_SUMMON_P_TICKET_ARTIFACT], Points = [PT_SUMMON_N_ARTIFACT_POINT, PT_DEFINITE_SUMMON_P_ARTIFACT_POINT] },
    ];

    // Normal and premium.
    public CurrencyType[] Tickets { get; private init; } = [];
    public CurrencyType[] Points { get; private init; } = [];

    public SummonType Premium => Normal + 1;
    public SummonType Sure => Normal + 2;
    public int BestGrade => PremiumOdds.Length;
}

sealed class SummonTable : Table<SummonData_Info>
{
    /// <summary>Points that a sure draw of the best grade takes. The game looks for this price.</summary>
    const int SurePoints = 100;

    const int Always = 10_000;

    protected override void Fill()
    {
        foreach (var altar in Altar.All)
        {
            Offer(altar, 0, 0, altar.Tickets[0], 1, 1);
            Offer(altar, 0, 1, altar.Tickets[0], 10, 10);
            // Before the free one, which the game would take for it.
            Offer(altar, 1, 0, altar.Tickets[1], 1, 1);
            Offer(altar, 1, 1, NONE, 20, 1); // hours: once a day, without having to keep to one
            // Its last box is the one on show.
            Offer(altar, 1, 2, PT_DIAMOND, altar.Diamonds, 1);
            Offer(altar, 1, 3, altar.Tickets[1], 10, 10, bonus: Keys.Box(altar.Kind, altar.BestGrade - 1));
            Add(new()
            {
                Index = Keys.Summon(altar.Sure, 0),
                LocalIndex = Keys.SummonName(Keys.Summon(altar.Sure, 0)),
                SummonType = altar.Sure,
                GachaIndex = [Keys.Box(altar.Kind, altar.BestGrade)],
                AppearPercentage = [Always],
                PropertyType = altar.Points[1],
                Price = SurePoints,
                GachaCount = 1,
                IconName = altar.Icon,
            });
        }
        foreach (var prize in Prize.All) Given(prize.Key, 1, prize.Icon, prize.Key, Altar.All.FirstOrDefault(altar => altar.Kind == prize.Kind)?.Sure ?? 0);
        foreach (var (box, purse) in Purse.All) Given(box, 1, CurrencyTable.Icon(purse.Currencies[0]), box);
        for (var grade = 1; grade <= 5; grade++) Given(Keys.SoulStones(grade), 5, "soul-stone", Keys.Box(CHARACTER, grade));
        foreach (var chest in Chest.All) Given(Keys.ChestBox(chest.Number), Chest.Draws, chest.Icon, Keys.ChestBox(chest.Number));
    }

    void Offer(Altar altar, int premium, int number, CurrencyType currency, int price, int draws, int bonus = 0)
    {
        var kind = premium == 0 ? altar.Normal : altar.Premium;
        var odds = premium == 0 ? altar.NormalOdds : altar.PremiumOdds;
        var grades = Enumerable.Range(1, odds.Length).Where(grade => odds[grade - 1] > 0).ToArray();
        Add(new()
        {
            Index = Keys.Summon(kind, number),
            LocalIndex = Keys.SummonName(Keys.Summon(kind, 0)),
            SummonType = kind,
            GachaIndex = Array.ConvertAll(grades, grade => Keys.Box(altar.Kind, grade)),
            AppearPercentage = Array.ConvertAll(grades, grade => odds[grade - 1]),
            PropertyType = currency,
            Price = price,
            GachaCount = draws,
            BonusSummonCount = bonus == 0 ? 0 : 1,
            BonusSummonIndex = bonus,
            DefiniteGachaPointType = (int)altar.Points[premium],
            DefiniteGachaPoint = draws,
            IconName = altar.Icon,
        });
    }

    /// <summary>What rewards and markets give. Things have the kind of a sure draw, whose result offers no second one.</summary>
    void Given(int key, int draws, string icon, int box, SummonType kind = 0) => Add(new()
    {
        Index = key,
        LocalIndex = Keys.SummonName(key),
        SummonType = kind,
        GachaIndex = [box],
        AppearPercentage = [Always],
        GachaCount = draws,
        Image_Path = 1, // drawn as currencies are
        IconName = icon,
    });
}
