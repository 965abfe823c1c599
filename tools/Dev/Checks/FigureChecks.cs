using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class FigureChecks
{
    static readonly string[] Bones = ["root", "bone", "fire", "aim", "effect"], Skills = ["skill", "skill1", "skill2", "skill3", "skill4"];
    static readonly string[] Animations = ["idle", "move", "attack", .. Skills, "hit", "damage", "death", "bowing", "stun", "victory"];

    /// <summary>What fights wait for: without the event of a blow nobody is ever hurt.</summary>
    [Check("fighters")]
    static IEnumerable<string> Fighters(Host host)
    {
        var figures = CCharacter_Manager.Instance.GetInfoList().SelectMany(static row => (row.ImageName ?? "").Split(',')).Select(host.Figures.Find).OfType<FigureData>();
        return (from rig in figures.Select(static figure => figure.Rig).Distinct() from wrong in Wrong(rig) select $"{FileOf(rig)}:1: {wrong}").Distinct();
    }

    /// <summary>Lists show everybody's face.</summary>
    [Check("faces")]
    static IEnumerable<string> Faces(Host host) => host.Figures.Names.Select(name => host.Sprites.Missing("face-" + name)).OfType<string>();

    static IEnumerable<string> Wrong(FigureRig rig)
    {
        foreach (var bone in Bones)
            if (rig.FindBone(bone) < 0) yield return $"expected a bone \"{bone}\"";
        foreach (var name in Animations)
        {
            if (rig.Find(name) is not { } animation)
            {
                yield return $"expected an animation \"{name}\"{Guess.Near(name, rig.Animations.Select(static one => one.Name))}";
                continue;
            }
            foreach (var told in animation.Events)
                if (!K75MonoSpine.Moments.Contains(told.Name)) yield return $"{name}: nobody hears \"{told.Name}\"{Guess.Near(told.Name, K75MonoSpine.Moments)}";
            if (name == "attack" && !animation.Events.Any(static told => told.Name is "attack" or "attack1")) yield return "attack: expected \"tells attack\", or its blows never land";
            if (Skills.Contains(name) && !animation.Events.Any(static told => told.Name == "skill")) yield return $"{name}: expected \"tells skill\", or it does nothing";
        }
    }

    /// <summary>A rig that figures vary has a name for each kind: knight-bow is of knight.rig.</summary>
    static string FileOf(FigureRig rig) =>
        Directory.GetFiles("content/figures", "*.rig").Where(file => rig.Name.StartsWith(Path.GetFileNameWithoutExtension(file), StringComparison.Ordinal)).MaxBy(static file => file.Length)!;

    /// <summary>Battles keep figures, effects and missiles for the next time by nothing but their names.</summary>
    [Check("names")]
    static IEnumerable<string> Names(Host host) =>
        from name in host.Effects.Names.Concat(Directory.GetFiles("content/layouts/effects", "*.prefab").Select(static file => Path.GetFileNameWithoutExtension(file))).Distinct()
        where host.Figures.Has(name)
        select $"content/figures:1: expected another name than \"{name}\", which an effect has";
}
