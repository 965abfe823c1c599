using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>The hero beside the first god; beside the others he has the next rows.</summary>
    internal const int Hero = 10_000;

    /// <summary>The hero, the gods, and one knight of each kind that a beginner has: Rowan, Tansy, Kaldr, Hazel and Wren.</summary>
    static readonly int[] beginners = [Hero, 11_000, 12_000, 13_000, 14_000, 1001, 1023, 1060, 1049, 1046];

    /// <summary>Everyone whom the player has: knights, the hero and the gods.</summary>
    public List<HeldCharacter> Characters { get; set; } = [.. beginners.Select((row, i) => new HeldCharacter { Serial = i + 1, Row = row, Promotion = 1, GoldLevel = 1 })];

    /// <summary>How many a party may have.</summary>
    public int PartySize { get; set; } = 5;

    /// <summary>The parties for the road, and those for missions.</summary>
    public Parties RoadParties { get; set; } = new() { Slots = [[6, 7, 8, 9, 10], [6, 7, 8, 9, 10], [6, 7, 8, 9, 10], [6, 7, 8, 9, 10]] };
    public Parties MissionParties { get; set; } = new();

    /// <summary>Those who fight on the road now.</summary>
    internal List<HeldCharacter> Party => Known(RoadParties.Slots[RoadParties.Active]);

    /// <summary>How many knights of each grade the player has.</summary>
    internal KnightCounts Promotions
    {
        get
        {
            var counts = new int[(int)knightgradeType.Max];
            foreach (var knight in Characters.Where(one => one.Promotion > 0 && one.Info.Type == CharacterType.UNIT))
                counts[knight.Awakening > 0 ? (int)knightgradeType.Awake1 - 1 + knight.Awakening : knight.Promotion]++;
            return KnightCounts.Of(counts);
        }
    }

    /// <summary>The characters with these numbers, as far as the player has them.</summary>
    internal List<HeldCharacter> Known(List<long> serials) => [.. serials.Select(serial => Characters.Find(one => one.Serial == serial)).OfType<HeldCharacter>()];

    /// <summary>
    /// Nobody trains the hero: he keeps up with the best of his party, or the skills of his gods would soon do nothing.
    /// Answers how far he has come if that has changed.
    /// </summary>
    internal HeldCharacter? RaiseHero()
    {
        if (Characters.Find(one => one.Row == Hero) is not { } hero || Party is not { Count: > 0 } party) return null;
        var before = (hero.UpgradeLevel, hero.GoldLevel, hero.Transcendence, hero.Promotion, hero.Awakening);
        (hero.UpgradeLevel, hero.GoldLevel) = (party.Max(knight => knight.UpgradeLevel), party.Max(knight => knight.GoldLevel));
        (hero.Transcendence, hero.Promotion, hero.Awakening) = (party.Max(knight => knight.Transcendence), party.Max(knight => knight.Promotion), party.Max(knight => knight.Awakening));
        return before == (hero.UpgradeLevel, hero.GoldLevel, hero.Transcendence, hero.Promotion, hero.Awakening) ? null : hero;
    }

    /// <summary>Gold levels and transcendences last for one life.</summary>
    public void ResetKnights()
    {
        foreach (var knight in Characters.Where(one => one.Info.Type == CharacterType.UNIT)) (knight.GoldLevel, knight.Transcendence) = (1, 0);
    }
}

/// <summary>A knight, the hero or a god, as the player has it.</summary>
public sealed class HeldCharacter
{
    public long Serial { get; set; }

    /// <summary>The row of its present form.</summary>
    public int Row { get; set; }

    /// <summary>Paid in medals.</summary>
    public int UpgradeLevel
    {
        get;
        set => (field, HighestUpgrade) = (value, Math.Max(value, HighestUpgrade));
    }

    /// <summary>The highest that it has ever had: upgrades can be taken back.</summary>
    public int HighestUpgrade { get; set; }

    /// <summary>Paid in gold; by gods in cores.</summary>
    public int GoldLevel { get; set; }

    /// <summary>1 before the first promotion; 0 if the player has only soul stones.</summary>
    public int Promotion { get; set; }
    public int Awakening { get; set; }

    /// <summary>The gold levels that transcendences have counted.</summary>
    public int Transcendence { get; set; }
    public int SoulStones { get; set; }

    /// <summary>What it wears, place by place; empty if nothing.</summary>
    public List<int> Runes { get; set; } = [];

    /// <summary>What the tables say of its present form.</summary>
    internal BS_BASE_CHARACTER Info => CCharacter_Manager.Instance.GetInfo(Row) ?? throw new InvalidOperationException($"no table knows the character {Row}");

    /// <summary>The character as the game's rules want it.</summary>
    internal K75CharacterData Data
    {
        get
        {
            var data = K75TableUtil.CreateCharacterDataBase(Info)!;
            (data.serialId, data.upgradeLv, data.goldLv, data.promotionLv, data.awakeningLv) = (Serial, UpgradeLevel, GoldLevel, Promotion, Awakening);
            (data.soulStone, data.onlySoulStone, data.transcendLevel) = (SoulStones, Promotion < 1, Transcendence);
            data.kinghtEquipedRune.SetEquipedRuneList(Runes);
            return data;
        }
    }
}

/// <summary>Four lists of knights, one of which is in use.</summary>
public sealed class Parties
{
    public int Active { get; set; }
    public List<long>[] Slots { get; set; } = [[], [], [], []];
}
