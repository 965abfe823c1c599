using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>The keys by which tables name each other's rows. Some the game knows by heart.</summary>
static class Keys
{
    /// <summary>Every kind of effect has a row for each target; that for oneself has the number of the kind.</summary>
    public static int Effect(SysEffectType kind, SysEffectTargetType target = SysEffectTargetType.MY_SELF) => ((int)target - 1) * 10_000 + (int)kind;

    /// <summary>The texts of an effect: its name, and what it does by itself.</summary>
    public static int EffectName(SysEffectType kind) => 8_100_000 + (int)kind;
    public static int EffectText(SysEffectType kind) => 8_110_000 + (int)kind;

    /// <summary>The knights are numbered from 1; their figures have the same numbers.</summary>
    public static int Knight(int number) => 1000 + number;
    public static int Promoted(int number) => 2000 + number;
    public static int Awakened(int number) => 3000 + number;

    /// <summary>The hero beside the god of a people.</summary>
    public static int Hero(CharacterArea people) => 9999 + (int)people;

    public static int God(CharacterArea people) => 10_000 + 1000 * (int)people;

    /// <summary>Monsters of stages and dungeons.</summary>
    public static int Monster(int number) => 20_000 + number;

    /// <summary>Monsters of the tower.</summary>
    public static int Tower(int number) => 30_000 + number;

    // Those with special skills stand far apart: their words take more than ten numbers.

    /// <summary>The destruction god in its guises, from 0.</summary>
    public static int DestructionGod(int guise) => Tower(guise * 100);

    public static int RaidBoss(RaidRarityType rarity) => 40_000 + (int)rarity * 100;
    public static int RaidPet(RaidRarityType rarity) => 41_000 + (int)rarity;
    public static int RaidObstacle(RaidRarityType rarity) => 42_000 + (int)rarity;

    /// <summary>The special skills of a character, from 0.</summary>
    public static int SpecialSkill(int character, int slot) => character * 10 + slot;

    /// <summary>The text that names a character.</summary>
    public static int Name(int character) => 9_000_000 + character * 10;

    /// <summary>
    /// The text that names something a character does; its description has the next number. 0 is the attack, 1 the
    /// skill, then come special skills.
    /// </summary>
    public static int Deed(int character, int number) => Name(character) + 1 + number * 2;

    /// <summary>The names of passive skills and the texts of promotion gifts, which knights share.</summary>
    public const int PassiveName = 9_500_000, GiftText = 9_500_100;

    /// <summary>Dungeons are numbered from 1 up to 127: the client sends them in one byte.</summary>
    public static int DungeonFloor(int dungeon, int floor) => dungeon * 100 + floor;

    /// <summary>Texts of content/texts/battles.txt.</summary>
    public const int DungeonName = 7_700_000, RankingBand = 7_700_100;

    /// <summary>Folders in which the game looks for what characters and their effects look like.</summary>
    public const int FigureFolder = 1, EffectFolder = 2, RoomFolder = 3;

    /// <summary>Equipment by set and kind; the set's own key is its number.</summary>
    public static int Equipment(int set, EquipmentType kind) => 100_000 + set * 10 + (int)kind;
    public static int Artifact(int set, ArtifactType kind) => 200_000 + set * 10 + (int)kind;

    /// <summary>Runes by rank, from 1, and kind. Those of a rank are a set, whose key is the rank.</summary>
    public static int Rune(int rank, RuneEquipmentType kind) => 5000 + rank * 10 + (int)kind;

    /// <summary>Secret files are numbered from 1. The tutorial knows the first by heart.</summary>
    public static int SecretFile(int number) => 2_009_949 + number;

    /// <summary>The names of items: ten numbers for each set, the last for the set itself.</summary>
    public static int EquipmentName(int set, int kind = 9) => 7_600_000 + set * 10 + kind;
    public static int ArtifactName(int set, int kind = 9) => 7_601_000 + set * 10 + kind;
    public static int RuneName(int rank, int kind = 9) => 7_602_000 + rank * 10 + kind;

    /// <summary>The title of a secret file; its lines follow from 1.</summary>
    public static int SecretFileText(int number, int line = 0) => 7_603_000 + number * 10 + line;

    /// <summary>The name of a dance, and with 1 its goal. Dance 0 has what all of them do.</summary>
    public static int DanceText(int dance, int line = 0) => 7_604_000 + dance * 10 + line;

    /// <summary>The texts of estates, name and sentence in turn, and the names of the worlds that stages lie in.</summary>
    public const int Estate = 7_800_000, World = 7_810_000;

    /// <summary>
    /// A random thing of one grade or of two: 20405 is equipment of grade 4 or 5. The box, the summon that opens it and,
    /// for knights, the ticket to choose from it have the same key, so a reward of any kind can name it.
    /// </summary>
    public static int Box(GachaRewardType kind, int lowest, int highest) => (int)kind * 10_000 + lowest * 100 + highest;
    public static int Box(GachaRewardType kind, int grade) => Box(kind, grade, grade);

    /// <summary>An amount of a currency in sizes from 1 to 5, both as a box and as a summon. Spears stand for any material of equipment.</summary>
    public static int Purse(CurrencyType currency, int size) => 10_000 + (int)currency * 10 + size;

    /// <summary>The summon for soul stones of one knight of a grade.</summary>
    public static int SoulStones(int grade) => 60_000 + grade;

    /// <summary>What an altar offers, numbered from 0.</summary>
    public static int Summon(SummonType kind, int offer) => (int)kind * 10 + offer;

    /// <summary>What a chest holds, both as a box and as a summon. The game counts the same way.</summary>
    public static int ChestBox(int chest) => 5992 + chest * 10;

    /// <summary>The text that names a summon, and those that name and describe products and chests.</summary>
    public static int SummonName(int summon) => 7_900_000 + summon;
    public static int ProductName(int product) => 7_970_000 + product;
    public static int ProductText(int product) => 7_980_000 + product;
    public static int ChestName(int chest) => 7_995_000 + chest;
    public static int ChestText(int chest) => 7_995_100 + chest;
}
