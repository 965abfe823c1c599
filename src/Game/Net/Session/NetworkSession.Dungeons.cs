/*
 * Sends what dungeons and raid stones need. A battle starts through Fight, which refuses while
 * Place.Battle is taken; its end is reported through Ask, and purchases go through Buy.
 */
namespace Hourgate.Game;

// Dungeons and missions, and the raid stones that are found there.
public sealed partial class NetworkSession
{
    public void On_rq_dungeon_status() => AskNow(new rq_dungeon_status());
    public void On_rq_dungeon_data() => Ask(new rq_dungeon_data());

    /// <summary>Begins a battle. A floor below 0 is swept without one.</summary>
    public bool On_rq_dungeon_start(int dungeon, int floor) => Fight(K75BattleType.DungeonBattle, new rq_dungeon_start { dungeonIndex = dungeon, tryFloor = floor });

    /// <summary>
    /// The result flag is inverted: a win sends Flag(false), unlike iswin in duels. Awakening and
    /// special dungeons report a multiplier of exactly 1, the others what K75Formula gives at this
    /// moment.
    /// </summary>
    public void On_rq_dungeon_end_Ref(DungeonType type, int dungeon, int floor, bool isWin) => Ask(new rq_dungeon_end
    {
        dungeonIndex = dungeon,
        tryFloor = floor,
        result = Flag(!isWin),
        buffpercent = type is DungeonType.AWAKENING or DungeonType.SPECIAL ? 1 : (float)K75Formula.DungeonCurrencyMultiplier(),
    });

    public bool On_rq_dungeon_purchase(DungeonType type) => Buy(new rq_dungeon_purchase { dungeonType = (sbyte)type });
    public bool On_rq_soul_dungeon_refresh(int dungeon) => Buy(new rq_soul_dungeon_refresh { dungeonIndex = dungeon });
    public bool On_rq_soul_dungeon_refresh_buy(int dungeon) => Buy(new rq_soul_dungeon_refresh_buy { dungeonIndex = dungeon });

    public void On_rq_guildraid_donation_list() => Ask(new rq_guildraid_donation_list());

    /// <summary>
    /// The kind is part of the place: donations of two kinds don't wait for each other, but a
    /// second of the same kind is dropped until the first gives way.
    /// </summary>
    public bool On_rq_donate_guild_raid_stone(RaidRarityType kind, double amount) =>
        Buy(new rq_donate_guild_raid_stone { type = (sbyte)kind, amount = amount }, about: (long)kind);
}
