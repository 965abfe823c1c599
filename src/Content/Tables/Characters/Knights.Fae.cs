/*
 * Lists the knights of the fae, whom Knights.All reads while it fills itself and stamps with
 * CharacterArea.VELISHRY, so that no row has to name its people. The character, skill and passive
 * tables then walk All and write a row for each form that a knight's grade allows. A move says
 * only what it does: how often it comes is worked out from its worth, so a stronger skill comes
 * more seldom, within 5 to 20 percent. Numbers run from 2 to 59 in steps of three, which keeps
 * them apart from those of humans and wolves; keys and figures are made from them, so none may
 * come twice.
 */
using static Hourgate.Content.Move;
using static Hourgate.Content.Passive;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

static partial class Knights
{
    /// <summary>
    /// Built anew at each read, so All finds it whole in whatever order static fields are set.
    /// Lirien's blast, 220 wide, counts 1 + 220 / 150 = 2.47 enemies, so 210 percent is worth 5.18
    /// usual attacks; grade 1 seeks 1.4 + 0.15 - 1 = 0.55, and 0.55 / 5.18 gives 10.5 percent.
    /// Elowen's Mends of 2 lifts her usual blow to 1.32, which leaves less for her skill.
    /// Aurelind's ForLater repeats the boost as a boon, which Worth leaves out because it is of the
    /// move's own kind.
    /// </summary>
    static Knight[] Fae =>
    [
        // Lirien
        new(2, 1, Role.Archer.Winged, "arrow", Blast("arrow", 210), "arrows", [SharpEye, LightBoots, MidnightOath, HighGround]),
        // Briar
        new(5, 3, Role.Fighter, "blade", Flurry("blade", 6, 80).And(DECREASE_AVOID_RATIO, 90, 6, chance: 50), "whirl", [QuickHands, SideStep, DragonflyDance, FrontRow]),
        // Zinnia
        new(8, 1, Role.Lancer, "blade", Strike("fire", 220).And(DOT_DAMAGE, 30, 5), "fireball", [Whetstone, QuickHands, MidnightOath, LuckyCoin]),
        // Umbrin
        new(11, 4, Role.Guard, "shadow", Blast("shadow", 200).And(BLIND_ATTACK, 100, 4).And(MAGICAL_IMMUNE, 100, 5), "curse", [ThickSkin, FourLeafClover, Honeydew, ShoulderToShoulder])
            { Gift = Gift.Health(VELISHRY) },
        // Sorrel
        new(14, 3, Role.Mage, "poison", Tempest("poison", 90).And(POISON_DAMAGE, 40, 6).And(DECREASE_ATTACK_SPEED, 25, 6), "poison", [Whetstone, ThickSkin, MidnightOath, GoodMap]),
        // Velian
        new(17, 4, Role.Fighter, "shadow", Strike("shadow", 420).And(HIDE, 1, 5), "slash", [SharpEye, LongMemory, DragonflyDance, FrontRow])
            { Prey = CURSE_ADD_DAMAGE, Gift = Gift.Attack(VELISHRY), HasCutIn = true },
        // Pip
        new(20, 2, Role.Lancer, "blade", Volley("blade", 7, 65), "thrust", [QuickHands, SideStep, MidnightOath, OldStories])
            { Prey = POISON_ADD_DAMAGE },
        // Tansy
        new(23, 1, Role.Guard, "earth", Strike("earth", 200).And(STUN_ATTACK, 100, 3), "stun", [ThickSkin, GoodSmith, Honeydew, FirstAid]),
        // Elowen
        new(26, 5, Role.Healer, "light", Heal(18).And(DEBUFF_OFF, 100, 1, ALL), "revive", [FourLeafClover, QuickHands, Honeydew, HotMeals])
            { Mends = 2, Gift = Gift.HealingAura, Extra = Heal(40), HasCutIn = true },
        // Yarrow
        new(29, 2, Role.Archer.Winged, "arrow", Chain("storm", 190, 5, 15), "lightning", [SharpEye, QuickHands, SpareArrows, DragonflyDance]),
        // Arnica
        new(32, 1, Role.Lancer, "light", Pierce("light", 150).And(BLIND_ATTACK, 100, 2), "light", [Whetstone, FourLeafClover, Honeydew, BrightIdeas]),
        // Madder
        new(35, 3, Role.Guard, "earth", Blast("earth", 180, 300).And(PARALYSIS_ATTACK, 100, 4, chance: 50), "quake", [ThickSkin, Whetstone, ShoulderToShoulder, MidnightOath]),
        // Nerys
        new(38, 3, Role.Lancer, "water", Pierce("water", 230).And(SLOW_ATTACK, 50, 4), "wave", [Whetstone, LightBoots, DragonflyDance, GoodMap]),
        // Teasel
        new(41, 1, Role.Archer, "arrow", Strike("poison", 150).And(POISON_DAMAGE, 40, 6), "poison", [LongMemory, SideStep, HighGround, Honeydew]),
        // Ashlin
        new(44, 2, Role.Fighter, "fire", Boost("fire", INCREASE_ATTACK_SPEED, MY_SELF, 60, 8), "rage", [QuickHands, Whetstone, DragonflyDance, LuckyCoin])
            { Prey = DOT_ADD_DAMAGE },
        // Nettle
        new(47, 2, Role.Guard, "shadow", Blast("shadow", 200).And(SILENCE_ATTACK, 100, 5), "curse", [ThickSkin, FourLeafClover, Honeydew, OldStories]),
        // Fennel
        new(50, 2, Role.Healer, "poison", Heal(8).And(INCREASE_ATTACK_SPEED, 20, 6, VELISHRY), "heal", [ThickSkin, SideStep, DragonflyDance, HotMeals]),
        // Sylvaine
        new(53, 4, Role.Archer.Winged, "arrow", Strike("shadow", 450).And(CURSE_ATTACK, 100, 5), "curse", [SharpEye, LongMemory, SpareArrows, MidnightOath])
            { Gift = Gift.Attack(FAR_UNIT), IsFromRaids = true },
        // Lark
        new(56, 1, Role.Fighter, "blade", Flurry("blade", 3, 130), "slash", [QuickHands, SharpEye, MidnightOath, FrontRow])
            { Prey = POISON_ADD_DAMAGE },
        // Aurelind
        new(59, 5, Role.Lancer, "light", Pierce("light", 280, 600).And(INCREASE_ATTACK_SPEED, 30, 8, ALL), "light", [Whetstone, QuickHands, MidnightOath, DragonflyDance])
            { Gift = Gift.Berserk, Extra = Boost("light", INCREASE_ATTACK_ABLITY, VELISHRY, 80, 12).ForLater(), HasCutIn = true },
    ];
}
