using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>A player with some knights, for pictures and measurements of battles.</summary>
static class SampleParty
{
    /// <summary>Near and far, of each people.</summary>
    static readonly int[] usual = [17, 2, 22, 4, 25];

    /// <param name="knights">Their numbers, as in "knight-17".</param>
    public static void Fill(int stage, int level, params int[] knights)
    {
        var models = K75ModelManager.Instant;
        if (!models.loadComplete) models.Initialize();
        JukeBox.Instant.Load();
        if (knights.Length == 0) knights = usual;
        List<int> rows = [10001, 11000, .. knights.Select(number => Knight(number).tableIndex)];
        List<int> Same(int value) => [.. rows.Select(_ => value)];
        List<sbyte> Small(int value) => [.. rows.Select(_ => (sbyte)value)];
        models.mlCharacter.Net_rs_char_list(new()
        {
            serialnos = [.. rows.Select((_, place) => (long)place + 1)], tableindexs = rows, dragonstonelevels = Same(0), goldlevels = Same(level), promolevels = Small(1),
            soulstonecounts = Same(0), transcendencelevel = Same(0), awakeninglevels = Small(0), mountedrunes = [Same(0)],
        });
        models.mlCharacter.Net_rs_knight_party(new() { partytype = 1, partymembercount = 10, serialno = [.. knights.Select((_, place) => (long)place + 3)] });
        models.ResourceLoadCompleteNotify();
        models.mlGame.PlayStage = stage;
    }

    /// <summary>The one who looks like "knight-17".</summary>
    public static K75CharacterData Knight(int number) => K75TableUtil.Instant.dicAllCharacters.Values.First(knight => knight.prefabName == $"knight-{number:00}");
}
