/*
 * Photographs monsters in two ways. Field spreads a group over a scenery, alternating between two
 * rows, while the movement shots hand a movement name, a time step and a list of figures to
 * FigureShots.Strip. The lists Small, Others and InTower each go through attack, skill and death,
 * so a figure put in one of them appears in three strips and needs all three movements.
 */
using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>Monsters as players meet them, in their sceneries and at the size of battles, and strips of their movements.</summary>
static class MonsterShots
{
    static readonly string[] Small = ["mushroom", "clockwork", "scarecrow", "thistle", "candle"];
    static readonly string[] Others = ["wisp", "moth", "golem", "elder", "scorpion"];
    static readonly string[] InTower = ["tower-hound", "tower-eye", "tower-acolyte", "tower-warden", "tower-god"];

    /// <summary>
    /// Matched as beginnings of names, so moth also covers moth-plum and wisp covers wisp-ember; an
    /// entry here lifts each figure in Field whose name starts with it.
    /// </summary>
    static readonly string[] Flyers = ["wisp", "moth", "tower-eye"];

    [Shot("monsters-meadow", After = 0.5f, Landscape = true, Height = 630)]
    static void Meadow(Host host) => Field(host, "meadow", "knight-01", "knight-04", "slime", "mushroom", "boar", "thistle", "clockwork", "wisp", "candle", "golem");

    [Shot("monsters-autumn", After = 0.5f, Landscape = true, Height = 630)]
    static void Autumn(Host host) =>
        Field(host, "autumn", "knight-11", "mushroom-plum", "mushroom-frost", "clockwork-night", "clockwork-moss",
        "thistle-rust", "thistle-frost", "candle-honey", "wisp-ember", "wisp-moss", "golem-ember");

    [Shot("monsters-desert", After = 0.5f, Landscape = true, Height = 630)]
    static void Desert(Host host) => Field(host, "desert", "knight-19", "scarecrow", "scarecrow-night", "moth", "moth-plum", "golem-sand", "scorpion-sand", "elder");

    [Shot("monsters-keepers", After = 0.5f, Landscape = true, Height = 630)]
    static void Keepers(Host host) => Field(host, "snow", "keeper-spear", "keeper-badge", "keeper-flag", "keeper-statue", "keeper-cogwheel", "keeper-awakening", "knight-21");

    [Shot("monsters-tower", After = 0.5f, Landscape = true, Height = 630)]
    static void Tower(Host host) => Field(host, "temple", "knight-17", "knight-52", "tower-hound", "tower-eye", "tower-acolyte", "tower-warden", "tower-god");

    [Shot("monsters-guises", After = 0.5f, Landscape = true, Height = 630)]
    static void Guises(Host host) => Field(host, "ember", "knight-52", "tower-god", "tower-god-drought", "tower-god-frost", "tower-god-decay");

    [Shot("monsters-raid", After = 0.5f, Landscape = true, Height = 630)]
    static void Raid(Host host) => Field(host, "cavern", "knight-25", "raid-dragon-pet", "raid-dragon-totem", "raid-dragon", "raid-titan", "raid-leviathan");

    /// <summary>
    /// The step of 0.17 puts the eleventh picture at 1.7 seconds, against 1 second in the death
    /// strips, so the strip covers more of the movement.
    /// </summary>
    [Shot("monsters-raid-skills", Landscape = true)]
    static void RaidSkills(Host host) => FigureShots.Strip(host, "skill4", 0.17f, 0.45f, "raid-dragon", "raid-leviathan", "raid-titan", "tower-god");

    /// <summary>Whoever fights leaves the field a second after his last blow, so by the eleventh picture they must lie.</summary>
    [Shot("monsters-raid-death", Landscape = true)]
    static void RaidDeath(Host host) => FigureShots.Strip(host, "death", 0.1f, 0.45f, "raid-dragon", "raid-leviathan", "raid-titan", "boss", "clockwork");

    /// <summary>
    /// At 0.07 seconds a step, ten steps cover 0.7 seconds; the skill and death strips of the same
    /// figures take 0.1 and cover a whole second.
    /// </summary>
    [Shot("monsters-attack", Landscape = true)]
    static void Attack(Host host) => FigureShots.Strip(host, "attack", 0.07f, 0.45f, Small);

    [Shot("monsters-skill", Landscape = true)]
    static void Skill(Host host) => FigureShots.Strip(host, "skill", 0.1f, 0.45f, Small);

    [Shot("monsters-death", Landscape = true)]
    static void Death(Host host) => FigureShots.Strip(host, "death", 0.1f, 0.45f, Small);

    [Shot("monsters-attack-2", Landscape = true)]
    static void MoreAttack(Host host) => FigureShots.Strip(host, "attack", 0.07f, 0.45f, Others);

    [Shot("monsters-skill-2", Landscape = true)]
    static void MoreSkill(Host host) => FigureShots.Strip(host, "skill", 0.1f, 0.45f, Others);

    [Shot("monsters-death-2", Landscape = true)]
    static void MoreDeath(Host host) => FigureShots.Strip(host, "death", 0.1f, 0.45f, Others);

    /// <summary>
    /// But for the list, the arguments of the tower strips match those for Small and Others, so the
    /// figures can be compared picture by picture.
    /// </summary>
    [Shot("monsters-attack-3", Landscape = true)]
    static void TowerAttack(Host host) => FigureShots.Strip(host, "attack", 0.07f, 0.45f, InTower);

    [Shot("monsters-skill-3", Landscape = true)]
    static void TowerSkill(Host host) => FigureShots.Strip(host, "skill", 0.1f, 0.45f, InTower);

    [Shot("monsters-death-3", Landscape = true)]
    static void TowerDeath(Host host) => FigureShots.Strip(host, "death", 0.1f, 0.45f, InTower);

    /// <summary>Flyers hover as the game lifts them; knights face right.</summary>
    static void Field(Host host, string scenery, params string[] names)
    {
        host.SceneRoot.PutScenery(scenery, beside: 1);
        // Each figure gets an equal share of 1280 units and stands in the middle of it: ten names
        // lie 128 apart, from x = -576 to 576. More names only move closer together, as the size
        // stays the same.
        for (var i = 0; i < names.Length; i++)
        {
            var lift = Flyers.Any(names[i].StartsWith) ? 40 : 0;
            // Even places stand at y = -180 and odd ones at -260. In the meadow the wisp has place
            // 7, so it comes to x = 320 and y = -260 + 40 = -220. Reordering the names therefore
            // changes rows as well as neighbours.
            host.SceneRoot.PutFigure(names[i], -640 + (i + 0.5f) * 1280 / names.Length, (i % 2 == 0 ? -180 : -260) + lift, 0.75f, names[i].StartsWith("knight"));
        }
    }
}
