/*
 * Lists the knights of the wolves, the last of the three peoples that Knights.All joins, where
 * they get CharacterArea.WOLF. The WOLF in moves and gifts is another thing, a SysEffectTargetType
 * that says whom an effect reaches; it comes in through the static usings, as do the moves and
 * passives. Each knight has two elements: its own, for the usual attack, and that of its skill,
 * which names the skill's effects and sounds, so Rusk shoots arrows but his skill burns. From All
 * the tables make the rows, one for each form, and an Extra adds one special skill. Numbers run
 * from 3 to 60 in steps of three.
 */
using static Hourgate.Content.Move;
using static Hourgate.Content.Passive;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

static partial class Knights
{
    /// <summary>
    /// Braces inside the parentheses change the move, those behind them the knight: Hrodd's
    /// Spectacle belongs to his charge, HasCutIn to himself. A with after And holds for the whole
    /// move, boons included. The order of the passives is that of their slots. Prey adds 40 + 10 *
    /// grade percent to the usual attack, so 90 for Ravn and 80 for Ylva. Skari's line of 450
    /// counts 2.5 enemies: 1.7 * 2.5 = 4.25, and 4 * 2.5 * 40 / 200 = 2 for the slowing, make 6.25,
    /// and 0.7 / 6.25 gives 11 percent. Height plays no part in that sum, but Width does, so a
    /// longer reach makes such a skill rarer.
    /// </summary>
    static Knight[] Wolves =>
    [
        // Hrodd
        new(3, 4, Role.Guard, "earth", Charge("earth", 220).And(STUN_ATTACK, 100, 1.5f) with { Spectacle = "avalanche" }, "quake", [ThickSkin, GoodSmith, WinterCoat, ShoulderToShoulder])
            { Gift = Gift.Health(WOLF), HasCutIn = true },
        // Skari
        new(6, 2, Role.Mage, "ice", Pierce("ice", 170).And(SLOW_ATTACK, 40, 4) with { Height = 200 }, "ice", [Whetstone, FourLeafClover, HighGround, WinterCoat]),
        // Rusk
        new(9, 2, Role.Archer, "arrow", Volley("fire", 4, 110), "arrows", [SharpEye, SideStep, PackHunt, HeadForNumbers])
            { Prey = DOT_ADD_DAMAGE },
        // Silke
        new(12, 3, Role.Fighter, "shadow", Strike("shadow", 330).And(INCREASE_AVOID_RATIO, 200, 8), "slash", [SideStep, LongMemory, NoseForTrouble, FrontRow])
            { Prey = POISON_ADD_DAMAGE },
        // Runa
        new(15, 1, Role.Lancer, "blade", Strike("blade", 260).And(STUN_ATTACK, 100, 1.5f), "thrust", [LightBoots, SharpEye, PackHunt, LuckyCoin]),
        // Oma Birka
        new(18, 3, Role.Healer, "earth", Heal(10).And(INCREASE_ATTACK_ABLITY, 25, 6, WOLF), "heal", [ThickSkin, FourLeafClover, WinterCoat, OldStories]),
        // Snorri
        new(21, 3, Role.Mage, "storm", Chain("storm", 250, 6, 10), "lightning", [Whetstone, SharpEye, HighGround, BrightIdeas]),
        // Ulfar
        new(24, 5, Role.Fighter, "blade", Boost("wind", BERSERKER_MODE, MY_SELF, 80, 10), "rage", [Whetstone, QuickHands, PackHunt, NoseForTrouble])
            { Gift = Gift.StageJump(4), Extra = Boost("wind", PRIORITY_SPAWN, MY_SELF, 100, 10).And(PRIORITY_SPAWN, 100, 10).And(INCREASE_ATTACK_SPEED, 150, 10), HasCutIn = true },
        // Tuula
        new(27, 2, Role.Lancer, "blade", Boost("wind", INCREASE_ATTACK_SPEED, NEAR_UNIT, 30, 6), "horn", [LightBoots, QuickHands, FrontRow, WinterCoat]),
        // Rotte
        new(30, 2, Role.Guard, "earth", Strike("earth", 240).And(HEALING, 15, 1), "drain", [ThickSkin, Whetstone, ShoulderToShoulder, PackHunt]),
        // Ylva
        new(33, 4, Role.Archer, "arrow", Bolts("ice", 3, 110).And(DEFENCE_PIERCING_DAMAGE, 100, 8) with { Height = 200 }, "focus", [SharpEye, Whetstone, SpareArrows, NoseForTrouble])
            { Prey = FREEZING_ADD_DAMAGE, Gift = Gift.Attack(WOLF), IsFromRaids = true },
        // Torvi
        new(36, 1, Role.Fighter, "blade", Strike("blade", 280).And(DECREASE_ATTACK_ABLITY, 30, 6), "slash", [Whetstone, GoodSmith, PackHunt, OldStories]),
        // Hekla
        new(39, 3, Role.Lancer, "shadow", Strike("shadow", 250).And(DECREASE_PHYSICAL_DEFENSE, 50, 8).And(DECREASE_MAGICAL_DEFENSE, 50, 8), "curse", [Whetstone, LongMemory, PackHunt, GoodMap])
            { Prey = CURSE_ADD_DAMAGE },
        // Ravn
        new(42, 5, Role.Mage, "shadow", Tempest("shadow", 260).And(BUFF_OFF, 100, 1).And(SILENCE_ATTACK, 100, 4), "curse", [Whetstone, SharpEye, HighGround, NoseForTrouble])
            { Prey = CURSE_ADD_DAMAGE, Gift = Gift.Kneel, Extra = Rain("shadow", 1400, 800) with { Parts = (2, 0.3f), Spectacle = "ink" }, HasCutIn = true },
        // Holt
        new(45, 1, Role.Lancer, "blade", Pierce("earth", 180).And(KNOCKBACK_ATTACK, 100, 0.5f), "thrust", [GoodSmith, ThickSkin, WinterCoat, FrontRow]),
        // Jari
        new(48, 2, Role.Fighter, "blade", Strike("blade", 310).And(CONFUSION_ATTACK, 100, 2), "stun", [SharpEye, SideStep, NoseForTrouble, LuckyCoin])
            { Prey = PARALYSIS_ADD_DAMAGE },
        // Sigrun
        new(51, 4, Role.Lancer, "storm", Ray("storm", 230).And(PARALYSIS_ATTACK, 100, 2), "lightning", [Whetstone, QuickHands, PackHunt, FrontRow])
            { Prey = PARALYSIS_ADD_DAMAGE, Gift = Gift.Attack(NEAR_UNIT), HasCutIn = true },
        // Bersi
        new(54, 3, Role.Guard, "earth", Boost("guard", INCREASE_ALL_DEFENSE, WOLF, 40, 8).And(PHYSICAL_IMMUNE, 100, 3), "guard", [ThickSkin, GoodSmith, WinterCoat, FirstAid]),
        // Eira
        new(57, 4, Role.Healer, "ice", Heal(13).And(STUN_IMMUNE, 100, 8, ALL).And(FREEZING_IMMUNE, 100, 8, ALL), "revive", [FourLeafClover, ThickSkin, WinterCoat, HotMeals])
            { Gift = Gift.Health(FAR_UNIT) },
        // Kaldr
        new(60, 1, Role.Archer, "arrow", Flurry("arrow", 2, 190), "arrows", [SharpEye, Whetstone, PackHunt, SpareArrows])
            { Prey = FREEZING_ADD_DAMAGE },
    ];
}
