using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.HeroDanceUnlockType;

namespace Hourgate.Content;

/// <summary>
/// The hero's dances, in the order in which players get them. Each lets gold train the knights some levels further.
/// Names and goals stand in content/texts/dances.txt, under the number of the figure's animation.
/// </summary>
sealed class DanceTable : Table<BS_BASE_HERO_DANCE_DATA>
{
    protected override void Fill()
    {
        Dance(1, HERO_LEVEL, 2, levels: 5);
        Dance(3, DUNGEON_WIN_COUNT, 5, levels: 5);
        Dance(2, HERO_LEVEL, 5, levels: 10);
        Dance(4, JOIN_GUILD, 1, levels: 10);
        Dance(5, PVP_COUNT, 10, levels: 10);
        Dance(7, SPECIFIC_KNIHGT_HAVE, Keys.Knight(10), levels: 15); // Alderic, who says that there is chicken in his soup
        Dance(6, HERO_LEVEL, 15, levels: 15);
        Dance(8, MAX_DGOD_FLOOR, 20, levels: 20);
        Dance(9, GUILD_LEVEL, 5, levels: 20);
        Dance(10, SIX_STAR_HIGH, 1, levels: 30);
        Dance(11, SIX_STAR_MYTH, 1, levels: 50);
        Dance(12, SEVEN_STAR_AWAKE, 1, levels: 60);
    }

    void Dance(int number, HeroDanceUnlockType goal, int value, int levels, [CallerLineNumber] int line = 0) => Add(new()
    {
        Index = number,
        LocalNameIndex = Keys.DanceText(number),
        LocalEffectIndex = Keys.DanceText(0),
        LocalChannelIndex = Keys.DanceText(number, 1),
        BaseBonusLevelUp = levels,
        // The game has no moment at which a dance with another effect would work.
        SysEffectIndex = Keys.Effect(SysEffectType.INCREASE_KNIGHT_GOLDLEVEL_UP),
        sysEffActiveType = HeroDanceSysEffectType.PASSIVE,
        SysEffectValue = levels,
        UnlockType = goal,
        UnlockValue = value,
        AniName = $"dance-{number:00}",
    }, line: line);
}
