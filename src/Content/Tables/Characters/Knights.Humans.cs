/*
 * Lists the human knights, to whom Knights.All gives CharacterArea.HUMAN before any table sees
 * them. Each constructor call notes the file and line where it stands, and the copy that All makes
 * keeps both, so the tables can pass on with each row the place where its knight is written. The
 * grade steers most of what follows: strength, soul stones, the number of forms and the share of
 * attacks that become the skill. It must lie from 1 to 5, since SoulStones is read at grade - 1
 * and holds five amounts. Numbers run from 1 to 58 in steps of three, between those of the other
 * peoples.
 */
using static Hourgate.Content.Move;
using static Hourgate.Content.Passive;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

static partial class Knights
{
    /// <summary>
    /// Skills of one grade even out, whatever they do. Wren's Heal(8) is worth 8 * 0.08 * 5 = 3.2,
    /// and Agnes's defence, 10 * 60 / 250 = 2.4, with 0.8 for healing herself comes to 3.2 too, so
    /// both get 0.55 / 3.2, or 17 percent. King Osric's charge is worth 11 and his boon for
    /// everyone 10, which leaves him 5.5 percent, close to the floor of 5. An Extra takes its
    /// cut-in and picture from the awakened form, which only grade 5 has; that is why it stands
    /// with Queen Ilara and King Osric alone.
    /// </summary>
    static Knight[] Humans =>
    [
        // Rowan
        new(1, 1, Role.Fighter, "blade", Blast("blade", 180), "slash", [Whetstone, ThickSkin, MarchingSong, HeadForNumbers]),
        // Maren
        new(4, 1, Role.Lancer, "blade", Pierce("wind", 210), "thrust", [Whetstone, LightBoots, SharedBread, FrontRow]),
        // Dessa
        new(7, 2, Role.Guard, "earth", Blast("earth", 160).And(STUN_ATTACK, 100, 2), "stun", [ThickSkin, GoodSmith, SharedBread, HeadForNumbers]),
        // Alderic
        new(10, 3, Role.Healer, "water", Heal(12), "heal", [FourLeafClover, ThickSkin, HotMeals, OldStories]),
        // Cassim
        new(13, 1, Role.Archer, "arrow", Volley("arrow", 3, 140), "arrows", [SharpEye, QuickHands, HighGround, FamilyRecipe]),
        // Garrick
        new(16, 3, Role.Lancer, "blade", Salvo("fire", 2, 130).And(DOT_DAMAGE, 35, 4), "fireball", [Whetstone, GoodSmith, MarchingSong, FrontRow]),
        // Mother Hesper
        new(19, 4, Role.Healer, "light", Heal(14).And(INCREASE_ALL_DEFENSE, 30, 8, ALL), "revive", [FourLeafClover, GoodSmith, SharedBread, FirstAid])
            { Mends = 2, Gift = Gift.Health(HUMAN) },
        // Thistlewick
        new(22, 4, Role.Mage, "earth", Tempest("earth", 170).And(SLOW_ATTACK, 40, 4), "thorns", [Whetstone, LongMemory, HighGround, BrightIdeas])
            { Gift = Gift.StageJump(2), HasCutIn = true },
        // Queen Ilara
        new(25, 5, Role.Archer, "arrow", Pierce("light", 330, 600).And(INCREASE_CRITICAL_DAMAGE, 20, 8, ALL), "light", [SharpEye, LongMemory, SpareArrows, HighGround])
            { Gift = Gift.AttackOfAll, Extra = Barrage("arrow", 10, 150, 260), HasCutIn = true },
        // Corin
        new(28, 2, Role.Fighter, "blade", Flurry("blade", 5, 85), "whirl", [QuickHands, SideStep, MarchingSong, LuckyCoin])
            { Prey = PARALYSIS_ADD_DAMAGE },
        // Ottilie
        new(31, 4, Role.Guard, "earth", Boost("guard", INCREASE_ALL_DEFENSE, ALL, 40, 8).And(PIERCING_INVALID, 100, 8), "guard", [ThickSkin, GoodSmith, ShoulderToShoulder, HeadForNumbers])
            { Gift = Gift.Health(NEAR_UNIT), IsFromRaids = true },
        // Nell
        new(34, 2, Role.Mage, "ice", Blast("ice", 170).And(FREEZING_ATTACK, 100, 2), "ice", [Whetstone, FourLeafClover, FamilyRecipe, GoodMap]),
        // Bram
        new(37, 2, Role.Archer, "arrow", Strike("arrow", 340).And(KNOCKBACK_ATTACK, 100, 0.5f), "focus", [Whetstone, LongMemory, HighGround, SharedBread])
            { Prey = FREEZING_ADD_DAMAGE },
        // Amadi
        new(40, 3, Role.Fighter, "blade", Lunge("light", 180, 260).And(BLIND_ATTACK, 100, 3) with { Spectacle = "glare" }, "light", [Whetstone, SharpEye, FrontRow, RousingSpeech]),
        // Piers
        new(43, 3, Role.Guard, "blade", Boost("guard", REFLECT_DAMAGE, MY_SELF, 80, 10), "thorns", [GoodSmith, ThickSkin, ShoulderToShoulder, FirstAid]),
        // Wren
        new(46, 1, Role.Healer, "water", Heal(8), "heal", [QuickHands, FourLeafClover, HotMeals, SharedBread]),
        // Hazel
        new(49, 1, Role.Mage, "fire", Blast("fire", 230), "fireball", [Whetstone, LongMemory, FamilyRecipe, BrightIdeas])
            { Prey = DOT_ADD_DAMAGE },
        // King Osric
        new(52, 5, Role.Fighter, "fire", Charge("fire", 300).And(INCREASE_ATTACK_ABLITY, 25, 8, ALL) with { Spectacle = "ride" }, "horn", [Whetstone, ThickSkin, MarchingSong, RousingSpeech])
            { Gift = Gift.GameSpeed, Extra = Boost("guard", INVINCIBILITY, HUMAN, 100, 5), HasCutIn = true },
        // Finn
        new(55, 2, Role.Lancer, "blade", Strike("blade", 360) with { Flies = true }, "thrust", [LightBoots, SharpEye, FrontRow, LuckyCoin]),
        // Agnes
        new(58, 1, Role.Guard, "earth", Boost("guard", INCREASE_ALL_DEFENSE, MY_SELF, 60, 10).And(HEALING, 10, 1), "guard", [ThickSkin, GoodSmith, HotMeals, HeadForNumbers]),
    ];
}
