namespace Hourgate.Game;

/// <summary>The dungeons and their tickets.</summary>
public sealed class K75DungeonModel : K75Model
{
    static readonly CurrencyType[] rewards =
    [
        CurrencyType.NONE, CurrencyType.PT_DUNGEON_SPEAR, CurrencyType.PT_DUNGEON_BADGE, CurrencyType.PT_DUNGEON_FLAG,
        CurrencyType.PT_DUNGEON_STONESTATUE, CurrencyType.PT_DUNGEON_SEMICONDUCTOR, CurrencyType.PT_AWAKENING_STONE, CurrencyType.PT_RUNE_PIECE,
    ];

    // The floor that is fought, or was last.
    public int PlayDungeonInfoIndex;
    public int PlayFloorCount;

    public BS_BASE_DUNGEON_INFO? PlayDungeon => CDungeonInfo_Manager.Instance.GetInfo(PlayDungeonInfoIndex);

    /// <summary>Dungeons number what they pay in their own way. Beyond that, numbers are those of the currencies.</summary>
    public static CurrencyType CovertDungeonRewardCurrencyType(int code) => (uint)code < (uint)rewards.Length ? rewards[code] : (CurrencyType)code;

    public void Net_rs_dungeon_status(rs_dungeon_status answer) => NotYet(answer);
    public void Net_rs_dungeon_data(rs_dungeon_data answer) => NotYet(answer);
    public void Net_rs_dungeon_start(rs_dungeon_start answer) => NotYet(answer);
    public void Net_rs_dungeon_end(rs_dungeon_end answer) => NotYet(answer);
    public void Net_rs_dungeon_purchase(rs_dungeon_purchase answer) => NotYet(answer);
}
