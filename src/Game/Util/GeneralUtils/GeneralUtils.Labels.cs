namespace Hourgate.Game;

// What grades, peoples and kinds are called.
static partial class GeneralUtils
{
    static readonly Choice<string> gradeWords = new(1, "", "142028", "142029", "142030", "142031", "142037", "142045", "142046")
        { Fallback = "142028", Unknown = "CharGrade 값 에러 - {0}" };
    static readonly Choice<string> areaNames = new(1, "173306", "173307", "173308", "173309", "173334") { Unknown = "Area 값 에러" };
    static readonly Choice<string> artifactKindNames = new(0, "75001", "75002", "75003", "75004", "75005") { Fallback = "75005", Unknown = "Artifact 값 에러" };
    static readonly Choice<string> targets = new(1, "20000", "20001", "20002", "20003", "20004", "20005", "20006", "20007", "20008") { Fallback = "" };
    static readonly Choice<string> raidRarityNames = new(0, "260204", "260205", "260206") { Unknown = "RaidRarityTypeName 에러 : {0}" };

    // Grade 4 is S and grade 5 R, though their frames are called the other way round.
    static readonly Choice<string> ranks = new(1, Names("RANK *", "C B A S R SR")) { Fallback = "" };
    static readonly Choice<string> gradeColours = new(1, "829da6", "3bdfaa", "3cade6", "9747f3", "d60b58", "d60b58") { Fallback = "", Unknown = "CharGrade 값 에러 - {0}" };

    /// <summary>The grade as a word; empty for the lowest.</summary>
    public static string CharGradeText(knightgradeType grade) => K75Text.Get(gradeWords[(int)grade]);

    /// <summary>The grade as a coloured rank.</summary>
    public static string CharGradeNewText(knightgradeType grade) => CharGradeColorFormat(grade, ranks[(int)grade]);

    /// <summary>Colours a text by grade. A grade without a colour has no use for the text either.</summary>
    public static string CharGradeColorFormat(knightgradeType grade, string text) =>
        gradeColours[(int)grade] is { Length: > 0 } colour ? $"[{colour}]{text}[-]" : K75Text.Get("142028");

    public static string CharAreaName(CharacterArea area) => K75Text.Get(areaNames[(int)area]);
    public static string ArtifactTypeName(ArtifactType type) => K75Text.Get(artifactKindNames[(int)type]);
    public static string CurrencyName(CurrencyType type) => K75CommonUtil.GetCurrencyName(type);
    public static string RaidRarityTypeName(RaidRarityType rarity) => K75Text.Get(raidRarityNames[(int)rarity]);

    public static string RuneTypeName(RuneEquipmentType type) =>
        Enum.IsDefined(type) ? type.ToString() : Told(type.ToString(), "룬 타입 값 에러 - RuneTypeName");

    /// <summary>Whom an effect reaches; none for groups that need no word.</summary>
    public static string? GetSysTargetString(SysEffectTargetType target) => targets[(int)target] is { Length: > 0 } key ? K75Text.Get(key) : null;

    /// <summary>From 1 up, with an X for each ten; empty below.</summary>
    public static string GetRuneRankTORoam(int rank) => rank < 1 ? "" : new string('X', rank / 10) + K75CommonUtil.GetRomanNumber(rank % 10);
}
