/*
 * Pins down the byte layout of table rows and the reader that takes them in. Two helpers carry the
 * row tests: Write turns a row into bytes through the RowFormat of its type, and Read fills a new
 * row from such bytes and demands that none are left over. The length test writes a fresh row of
 * each type, the next two send filled rows there and back, and the last two feed hand-made bytes
 * straight to TextAssetReader to fix how single cells are cut, padded and refused.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class TableFormatTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no two cases share a host, and
    /// Dispose ends it after each.
    /// </summary>
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    /// <summary>Other clients and servers read these files too: a cell more or less would put all that follows out of step.</summary>
    [Theory]
    [InlineData(typeof(BS_BASE_SHOP), 216)]
    [InlineData(typeof(BS_BASE_GACHA), 60)]
    [InlineData(typeof(BS_BASE_PICK_TICKET), 44)]
    [InlineData(typeof(BS_BASE_MARKET_DATA), 44)]
    [InlineData(typeof(BS_BASE_ATTENDANCE), 40)]
    [InlineData(typeof(BS_BASE_BLOCK_WORD_DATA), 8)]
    [InlineData(typeof(BS_BASE_IMAGE_PATH), 8)]
    [InlineData(typeof(BS_BASE_CHARACTER), 336)]
    [InlineData(typeof(BS_BASE_CHARACTER_SKILL), 512)]
    [InlineData(typeof(BS_BASE_SPECIAL_SKILL), 436)]
    [InlineData(typeof(BS_BASE_CHARACTER_PASSIVE_SKILL), 360)]
    [InlineData(typeof(BS_BASE_PROMOTION_INFO), 592)]
    [InlineData(typeof(BS_BASE_PROMOTION_TICKET), 28)]
    [InlineData(typeof(BS_BASE_AWAKENING_INFO), 300)]
    [InlineData(typeof(BS_BASE_AWAKENING_TICKET), 32)]
    [InlineData(typeof(BS_BASE_AWAKENING_RUNE_MAX), 44)]
    [InlineData(typeof(BS_BASE_HERO_LV_UP_DATA), 84)]
    [InlineData(typeof(GodLvUpData_Info), 64)]
    [InlineData(typeof(BS_BASE_KNIGHT_LV_GOLD_STATUS), 16)]
    [InlineData(typeof(BS_BASE_GOD_CORE_LV_STATUS), 16)]
    [InlineData(typeof(BS_BASE_CORE_STATUS), 16)]
    [InlineData(typeof(BS_BASE_REBIRTH_DATA), 28)]
    [InlineData(typeof(BS_BASE_HERO_DANCE_DATA), 108)]
    [InlineData(typeof(BS_BASE_SYS_EFFECT), 56)]
    [InlineData(typeof(BS_BASE_EMBLEM_INFO), 12)]
    [InlineData(typeof(BS_BASE_STAGE_INFO), 244)]
    [InlineData(typeof(BS_BASE_DUNGEON_INFO), 140)]
    [InlineData(typeof(BS_BASE_DUNGEON_FLOOR_DATA), 248)]
    [InlineData(typeof(BS_BASE_DUNGEON_LV_EXP_DATA), 16)]
    [InlineData(typeof(DungeonFloorBan_Info), 48)]
    [InlineData(typeof(BS_BASE_DESTROY_FLOOR_DATA), 240)]
    [InlineData(typeof(BS_BASE_DESTROY_ROOM_DATA), 104)]
    [InlineData(typeof(BS_BASE_DESTROY_RANKING_DATA), 144)]
    [InlineData(typeof(BS_BASE_DESTROY_LV_EXP_DATA), 16)]
    [InlineData(typeof(BS_BASE_DESTROY_BUFF_DATA), 20)]
    [InlineData(typeof(BS_BASE_RAID_INFO), 40)]
    [InlineData(typeof(BS_BASE_RAID_LEVEL_INFO), 288)]
    [InlineData(typeof(BS_BASE_RAID_CORE_LEVELUP), 44)]
    [InlineData(typeof(BS_BASE_RAID_POINTUP), 16)]
    [InlineData(typeof(BS_BASE_GUILD_BUFF_DATA), 40)]
    [InlineData(typeof(BS_BASE_GUILD_LV_DATA), 24)]
    [InlineData(typeof(BS_BASE_GUILD_RANKING_DATA), 104)]
    [InlineData(typeof(BS_BASE_PVP_RANKING_DATA), 144)]
    [InlineData(typeof(BS_BASE_PVP_ACHIEVE_DATA), 16)]
    [InlineData(typeof(BS_BASE_CITY_GOLD_STATUS), 40)]
    [InlineData(typeof(Mission_Info), 96)]
    [InlineData(typeof(QuestData_Info), 56)]
    [InlineData(typeof(Chest_Info), 36)]
    [InlineData(typeof(SummonData_Info), 172)]
    [InlineData(typeof(SupporterPackage_Info), 100)]
    [InlineData(typeof(ComicsInfo_Info), 28)]
    [InlineData(typeof(CurrencyIconData_Info), 20)]
    [InlineData(typeof(EventBanner_Info), 40)]
    [InlineData(typeof(Tutorial_Info), 272)]
    [InlineData(typeof(BS_BASE_PROLOGUE), 32)]
    [InlineData(typeof(NoticeDirection_Info), 1108)]
    [InlineData(typeof(BS_BASE_EQUIPMENT_ITEM), 400)]
    [InlineData(typeof(BS_BASE_ARTIFACT_ITEM), 392)]
    [InlineData(typeof(BS_BASE_SET_EQUIPMENT_ITEM), 116)]
    [InlineData(typeof(BS_BASE_SET_ARTIFACT_ITEM), 112)]
    [InlineData(typeof(BS_BASE_EQUIPMENT_LV_UP_DATA), 72)]
    [InlineData(typeof(BS_BASE_ARTIFACT_LV_UP_DATA), 64)]
    [InlineData(typeof(BS_BASE_ITEM_RANK_PERCENT), 36)]
    [InlineData(typeof(BS_BASE_RUNE_INFO), 68)]
    [InlineData(typeof(BS_BASE_RUNE_BONUS), 24)]
    [InlineData(typeof(BS_BASE_SET_RUNE_ITEM), 100)]
    [InlineData(typeof(SecretFile_Set_Info), 144)]
    [InlineData(typeof(SecretFile_LvUp_Info), 40)]
    [InlineData(typeof(SecretFile_PromoUP_Info), 12)]
    public void RowsHaveTheirLength(Type type, int length)
    {
        // Only types with a parameterless constructor that derive from BS_BASE_DATA can be listed
        // here; others fail in this line before a byte is written.
        var file = Write((BS_BASE_DATA)Activator.CreateInstance(type)!);
        // A text's length depends on what it says, so the numbers hold for a row just made, before
        // anything is filled in. A cell added to a row type or taken from it shows up here as
        // another length.
        Assert.Equal(length, file.Length);
    }

    [Fact]
    public void WhatIsWrittenIsRead()
    {
        // Each kind of cell takes part: numbers, enums, a list of them, nested records, and texts
        // that are empty, absent or outside ASCII. The text in the last cell is there to catch a
        // slip in any cell before it, since it would then be read from the wrong place.
        var skill = new BS_BASE_CHARACTER_SKILL
        {
            Index = 7,
            NAttackPos = [CharSkillAAttackPos.GROUND, CharSkillAAttackPos.FLIGHT],
            NProjectileType = CharSkillProjectileType.NONE,
            NProjectileName = "",
            NEffectTime = 1.5f,
            ABuffSysInfo = [new(), new() { BuffSysEffectIndex = 3, BuffSysValuePercent_Raw = [-20], BuffSysEffectPrefab = "불꽃" }],
            ACastSoundName = "the last cell",
        };
        var read = Read<BS_BASE_CHARACTER_SKILL>(Write(skill));

        Assert.Equal(7, read.Index);
        // Two positions were given, yet a third is read: the cells that a short list leaves over
        // come back as NONE.
        Assert.Equal([CharSkillAAttackPos.GROUND, CharSkillAAttackPos.FLIGHT, CharSkillAAttackPos.NONE], read.NAttackPos[..3]);
        Assert.Equal(CharSkillProjectileType.NONE, read.NProjectileType);
        Assert.Equal(("", null), (read.NProjectileName, read.NStartPrefab)); // empty and absent texts differ
        Assert.Equal(1.5f, read.NEffectTime);
        // The first buff was left as it is made, so the second is found only if an unfilled record
        // takes up its full room. The value goes in through the raw list and comes out as the
        // single number -20.
        Assert.Equal((3, -20, "불꽃"), (read.ABuffSysInfo[1].BuffSysEffectIndex, read.ABuffSysInfo[1].BuffSysValuePercent, read.ABuffSysInfo[1].BuffSysEffectPrefab));
        Assert.Equal("the last cell", read.ACastSoundName);
    }

    [Fact]
    public void SpecialSkillsWriteAllStepsOfTheirBuffs()
    {
        // The values differ so that the third tells whether the whole list was written: a format
        // that kept only the first step would lose 20 and 30, and the sound name behind them might
        // shift.
        var skill = new BS_BASE_SPECIAL_SKILL { ABuffSysInfo = [new(10) { BuffSysValuePercent_Raw = [10, 20, 30] }], ACastSoundName = "cast" };
        var read = Read<BS_BASE_SPECIAL_SKILL>(Write(skill));
        Assert.Equal(30, read.ABuffSysInfo[0].BuffSysValuePercent_Raw[2]);
        Assert.Equal("cast", read.ACastSoundName);
    }

    [Fact]
    public void NarrowCellsTakeTheLowBitsOfAWord()
    {
        // Three little-endian words: 0x1FF twice, then 0x18000. The low byte of 0x1FF is 0xFF,
        // which is -1 when signed and 255 when not; the low half of 0x18000 is 0x8000, which is
        // -32768.
        var reader = new TextAssetReader([0xFF, 1, 0, 0, 0xFF, 1, 0, 0, 0, 0x80, 1, 0]);
        // The parts of a tuple are evaluated from left to right, so these reads follow the order
        // of the words.
        Assert.Equal((-1, 255, short.MinValue), (reader.ReadSbyte(), reader.ReadByte(), reader.ReadInt16()));
        // Each narrow read moves on by a whole word, 3 times 4 being 12. Reaching the end exactly
        // doesn't count as running out.
        Assert.Equal((12, false), (reader.Offset, reader.RanOut));
    }

    /// <summary>
    /// A text is a length word and then that many bytes. In the first case the length 8 moves the
    /// offset to 4 + 8 = 12, though the text stops at the zero after "abc". Without a zero, or with
    /// length 0, the text is null but the offset still moves on. A length beyond the end of the
    /// file, or one of all bits set, gives null and the offset -1.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 8, 0, 0, 0, (byte)'a', (byte)'b', (byte)'c', 0, 9, 9, 9, 9 }, "abc", 12)]
    [InlineData(new byte[] { 2, 0, 0, 0, (byte)'a', (byte)'b' }, null, 6)]
    [InlineData(new byte[] { 0, 0, 0, 0 }, null, 4)]
    [InlineData(new byte[] { 9, 0, 0, 0, (byte)'a', 0 }, null, -1)]
    [InlineData(new byte[] { 0xFF, 0xFF, 0xFF, 0xFF, (byte)'a', 0 }, null, -1)]
    public void TextsEndAtTheirZero(byte[] file, string? text, int offset)
    {
        var reader = new TextAssetReader(file);
        Assert.Equal(text, reader.ReadString());
        Assert.Equal(offset, reader.Offset);
    }

    /// <summary>
    /// Asks for the format by the runtime type, since the parameter is declared as the base class
    /// and would say nothing of the row's own cells.
    /// </summary>
    static byte[] Write(BS_BASE_DATA row)
    {
        var bytes = new MemoryStream();
        RowFormat.Of(row.GetType()).Write(row, new(bytes));
        return bytes.ToArray();
    }

    static T Read<T>(byte[] file) where T : new()
    {
        var (row, reader) = (new T(), new TextAssetReader(file));
        RowFormat.Of(typeof(T)).Read(row, reader);
        // Bytes left over mean that writer and reader disagree on the layout, even if the cells a
        // test looks at happen to be right. A reader that ran out fails here too, as its offset is
        // then -1.
        Assert.Equal(file.Length, reader.Offset);
        return row;
    }
}
