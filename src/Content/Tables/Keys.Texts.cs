using Hourgate.Game;

namespace Hourgate.Content;

// The numbers of texts, in their order. Where something has a name and a sentence, the sentence has the next number.
static partial class Keys
{
    public static int CurrencyName(CurrencyType currency) => 29_500 + (int)currency;

    /// <summary>The names of items: ten numbers for each set, the last for the set itself.</summary>
    public static int EquipmentName(int set, int kind = 9) => 7_600_000 + set * 10 + kind;
    public static int ArtifactName(int set, int kind = 9) => 7_601_000 + set * 10 + kind;
    public static int RuneName(int rank, int kind = 9) => 7_602_000 + rank * 10 + kind;

    /// <summary>The title of a secret file; its lines follow from 1.</summary>
    public static int SecretFileText(int number, int line = 0) => 7_603_000 + number * 10 + line;

    /// <summary>The name of a dance, and with 1 its goal. Dance 0 has what all of them do.</summary>
    public static int DanceText(int dance, int line = 0) => 7_604_000 + dance * 10 + line;

    public static int DungeonName(int dungeon) => 7_700_000 + dungeon;

    /// <summary>A band of a ranking, from 1.</summary>
    public static int RankingBand(int band) => 7_700_100 + band;

    /// <summary>An estate and a stretch of the road, each from 0.</summary>
    public static int EstateName(int estate) => 7_800_000 + estate * 2;
    public static int StretchName(int stretch) => 7_810_000 + stretch;

    public static int SummonName(int summon) => 7_900_000 + summon;

    /// <summary>The buttons of the shop, from 1; no product has so low a number.</summary>
    public const int ShopButton = 7_970_000;
    public static int ProductName(int product) => 7_970_000 + product;
    public static int ProductText(int product) => 7_980_000 + product;
    public static int ChestName(int chest) => 7_995_000 + chest;
    public static int ChestText(int chest) => 7_995_100 + chest;
    public static int SupporterLevel(int pack) => 7_995_200 + pack;
    public static int MarketText(int place) => 7_996_000 + place;
    public const int SoulStonesTitle = 7_996_100;

    /// <summary>A kind of effect: its name, what it does, and the same on items.</summary>
    public static int EffectName(SysEffectType kind) => 8_100_000 + (int)kind;
    public static int EffectText(SysEffectType kind) => 8_110_000 + (int)kind;
    public static int ItemEffectText(SysEffectType kind) => 8_120_000 + (int)kind;

    /// <summary>Whom an effect reaches. The game itself names the first ones.</summary>
    public static int TargetName(SysEffectTargetType target) => (target <= SysEffectTargetType.FAR_UNIT ? 19_999 : 8_130_000) + (int)target;

    public static int GuildBuffName(int buff) => 8_200_000 + buff * 10;

    public static int QuestTitle(QuestKindType kind, QuestContentsType contents) => 8_700_000 + (int)kind * 2000 + (int)contents * 10;
    public static int MissionTitle(int mission) => 8_710_000 + mission * 10;
    public static int EpisodeTitle(int episode) => 8_720_000 + episode * 10;

    /// <summary>What is said in a step of a lesson.</summary>
    public static int LessonText(int lesson, int step) => 8_730_000 + Lesson(lesson, step);

    /// <summary>The name of a character.</summary>
    public static int Name(int character) => 9_000_000 + character * 10;

    /// <summary>The name of something that a character does. 0 is the attack, 1 the skill, then come special skills.</summary>
    public static int Deed(int character, int number) => Name(character) + 1 + number * 2;

    /// <summary>The names of passive skills and the texts of promotion gifts, which knights share.</summary>
    public const int PassiveName = 9_500_000, GiftText = 9_500_100;
}
