using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>The keys by which tables name each other's rows. Some the game knows by heart.</summary>
static partial class Keys
{
    /// <summary>Every kind of effect has a row for each target; that for oneself has the number of the kind.</summary>
    public static int Effect(SysEffectType kind, SysEffectTargetType target = SysEffectTargetType.MY_SELF) => ((int)target - 1) * 10_000 + (int)kind;

    /// <summary>The knights are numbered from 1; their figures have the same numbers.</summary>
    public static int Knight(int number) => 1000 + number;
    public static int Promoted(int number) => 2000 + number;
    public static int Awakened(int number) => 3000 + number;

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

    /// <summary>Folders in which the game looks for what characters and their effects look like.</summary>
    public const int FigureFolder = 1, EffectFolder = 2, RoomFolder = 3;

    /// <summary>Dungeons are numbered from 1 up to 127: the client sends them in one byte.</summary>
    public static int DungeonFloor(int dungeon, int floor) => dungeon * 100 + floor;

    /// <summary>Equipment by set and kind; the set's own key is its number.</summary>
    public static int Equipment(int set, EquipmentType kind) => 100_000 + set * 10 + (int)kind;
    public static int Artifact(int set, ArtifactType kind) => 200_000 + set * 10 + (int)kind;

    /// <summary>Runes by rank, from 1, and kind. Those of a rank are a set, whose key is the rank.</summary>
    public static int Rune(int rank, RuneEquipmentType kind) => 5000 + rank * 10 + (int)kind;

    /// <summary>Secret files are numbered from 1. The tutorial knows the first by heart.</summary>
    public static int SecretFile(int number) => 2_009_949 + number;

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

    /// <summary>A step of a lesson, by which the server books it.</summary>
    public static int Lesson(int lesson, int step) => lesson * 1000 + step;
}
