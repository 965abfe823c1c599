/*
 * Reports figures that would fail in the game, as messages that begin with a file and line where
 * one is to be changed. Fighters goes from the character table to figures and from those to their
 * rigs, and Wrong tests each rig for its bones, its animations and the events that these tell.
 * Faces and Names don't look into rigs: they compare the names of figures with sprites and with
 * files of effects.
 */
using System.Text.RegularExpressions;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class FigureChecks
{
    const float Stirring = 20; // pixels or degrees, of what still swings

    static readonly string[] Bones = ["root", "bone", "fire", "aim", "effect"], Skills = ["skill", "skill1", "skill2", "skill3", "skill4"];
    /// <summary>
    /// Skills stand in both lists: here each must exist, and in Wrong each must tell "skill" as
    /// well.
    /// </summary>
    static readonly string[] Animations = ["idle", "move", "attack", .. Skills, "hit", "damage", "death", "bowing", "stun", "victory"];

    /// <summary>What fights wait for: without the event of a blow nobody is ever hurt.</summary>
    [Check("fighters")]
    static IEnumerable<string> Fighters(Host host)
    {
        // One ImageName may hold several figures with commas between them. OfType drops those for
        // which Find gives null, so this check is silent about them.
        var figures = CCharacter_Manager.Instance.GetInfoList().SelectMany(static row => (row.ImageName ?? "").Split(',')).Select(host.Figures.Find).OfType<FigureData>();
        // Figures may share a rig, which is then tested once. Rigs of several kinds may come from
        // one file and lack the same thing, so messages are made distinct, too.
        return figures.Select(static figure => figure.Rig).Distinct().SelectMany(Wrong).Distinct();
    }

    /// <summary>Lists show everybody's face.</summary>
    [Check("faces")]
    static IEnumerable<string> Faces(Host host) => host.Figures.Names.Select(name => host.Sprites.Missing("face-" + name)).OfType<string>();

    static IEnumerable<string> Wrong(FigureRig rig)
    {
        // One that figures vary has a name for each kind: knight-bow-flying is of knight.rig.
        var file = Directory.GetFiles("content/figures", "*.rig").Where(file => rig.Name.StartsWith(Path.GetFileNameWithoutExtension(file), StringComparison.Ordinal)).MaxBy(static file => file.Length)!;
        // What the rig's name has beyond its file's: "-bow-flying" gives "bow" and "flying", and a
        // rig named like its file gives none. LineOf prefers lines with these words.
        var kinds = rig.Name[Path.GetFileNameWithoutExtension(file).Length..].Split('-', StringSplitOptions.RemoveEmptyEntries);
        foreach (var bone in Bones)
            if (rig.FindBone(bone) < 0) yield return $"{file}:1: expected a bone \"{bone}\"";
        foreach (var name in Animations)
        {
            if (rig.Find(name) is not { } animation)
            {
                yield return $"{file}:1: expected an animation \"{name}\"{Guess.Near(name, rig.Animations.Select(static one => one.Name))}";
                continue;
            }
            var events = animation.Events.Select(static told => told.Name).ToArray();
            // The first case that fits wins, so an animation gets one message at most. An attack
            // that tells only an unknown event is reported for that event, not for the blow it
            // lacks.
            var wrong = events.FirstOrDefault(static told => !K75MonoSpine.Moments.Contains(told)) is { } unheard ? $"nobody hears \"{unheard}\"{Guess.Near(unheard, K75MonoSpine.Moments)}"
                : name == "attack" && !events.Any(static told => told is "attack" or "attack1") ? "expected \"tells attack\", or its blows never land"
                : Skills.Contains(name) && !events.Contains("skill") ? "expected \"tells skill\", or it does nothing"
                : name == "death" && !IsOverAfter(animation, 1) ? "expected its end within a second, when battles take the fallen away"
                : null;
            if (wrong != null) yield return $"{file}:{LineOf(name)}: {wrong}";
        }

        // Compares just two poses, the one at that time and the last. An animation that is shorter
        // has both in the same sample, and passes.
        static bool IsOverAfter(FigureAnimation animation, float seconds)
        {
            // Samples lie pose after pose, one value for each channel: with 4 channels and 31
            // samples, the last pose begins at 30 * 4 = 120.
            var (last, values) = (animation.SampleCount - 1, animation.Channels.Length);
            var then = Math.Min(last, (int)(seconds * FigureAnimation.SamplesPerSecond));
            return Enumerable.Range(0, values).All(i => Math.Abs(animation.Samples[last * values + i] - animation.Samples[then * values + i]) < Stirring);
        }

        int LineOf(string animation) => File.ReadLines(file).Index().Where(line => Regex.IsMatch(line.Item, $@"^(play|loop) (\S+,)?{animation}(,|\s|$)"))
            .OrderByDescending(line => line.Item.Split(' ', ',').Intersect(kinds).Any()).Select(static line => line.Index + 1).FirstOrDefault(1);
    }

    /// <summary>Battles keep figures, effects and missiles for the next time by nothing but their names.</summary>
    [Check("names")]
    static IEnumerable<string> Names(Host host) =>
        from folder in (string[])["content/effects", "content/layouts/effects", "content/layouts/BG/Effect"]
        from file in Directory.GetFiles(folder)
        let name = Path.GetFileNameWithoutExtension(file)
        where host.Figures.Has(name)
        select $"{file}:1: expected another name than \"{name}\", which a figure has";
}
