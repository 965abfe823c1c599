/*
 * Fills one RigSource line by line, in the order of the file. Line looks at the first word and
 * either changes a setting or adds a bone, drawing, pose or play; an indented line is a step and
 * goes to the newest layer of the newest play. The rig itself is the only memory between lines,
 * and names are looked up as they are read, so bones have to stand above the lines that use them,
 * and poses above the steps that do.
 */
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>Reads a .rig file. docs/figures.md tells what the lines mean.</summary>
sealed class RigReader(RigSource rig)
{
    /// <summary>
    /// Step casts a place in this array straight to Ease, which holds only while the values of Ease
    /// count up from 0 without gaps.
    /// </summary>
    static readonly string[] Eases = [.. Enum.GetNames<Ease>().Select(name => name.ToLowerInvariant())];

    public static RigSource Read(Work work, string file)
    {
        var rig = new RigSource(Path.GetFileNameWithoutExtension(file), file);
        EditedFile.Read(work, file, new RigReader(rig).Line);
        return rig;
    }

    void Line(Words words, int line)
    {
        if (words.IsIndented)
        {
            Step(words);
            return;
        }
        var what = words.Take("a word");
        switch (what)
        {
            case "faces": rig.FacesRight = words.Take("left or right") == "right"; break;
            case "feet": rig.Origin = words.Point("two numbers"); break;
            // Arguments are evaluated from left to right, so the numbers are taken in the order in
            // which they stand on the line.
            case "body": rig.Body = new(words.Number("four numbers"), words.Number("four numbers"), words.Number("four numbers"), words.Number("four numbers")); break;
            case "size": rig.Size = words.Number("how large it is, 1 being as drawn"); break;
            case "face": rig.Face = (words.Point("its middle, two numbers"), words.Number("the side of a square"), words.TryTake("without") ? words.Rest() : []); break;
            // Decides the atlas too: figures of a rig with a drawing of its own share one, others
            // get one each.
            case "art": rig.Art = words.Take("a drawing"); break;
            // The order counts: a line in a list of figures gives one word for each slot, in this
            // order.
            case "slots": rig.Slots = words.Rest(); break;
            // These take no word at the start of a figure's line; they begin as "none".
            case "extras": rig.Extras = words.Rest(); break;
            // Has to name one of the slots or extras, because FigureSource.Kind looks up the
            // figure's part under this name.
            case "varies": rig.VariesBy = words.Take("a slot"); break;
            // Keyed by the part chosen for a slot. A figure multiplies the sizes of all its parts,
            // and those without a line count as 1.
            case "build": rig.Builds[words.Take("a people")] = words.Point("width and height, 1 being normal"); break;
            case "bone": Bone(words); break;
            case "draw": Draw(words, line); break;
            case "pose": rig.Poses.Add(new(words.Take("a name"), For(words), Bends(words))); break;
            case "play" or "loop" or "besides": Play(words, line, what); break;
            // Each word is a group of bones, joined by plus signs: "a+b c" gives one group of two
            // and one of a single bone.
            case "walks": LastPlay.Walk = new(words.Number("how far a round leads"), [.. words.Rest().Select(feet => feet.Split('+').Select(rig.Bone).ToArray())]); break;
            // Opens a new layer, so the steps below no longer go to the one before.
            case "also" or "repeat": LastPlay.Layers.Add(new(what == "repeat")); break;
            default: throw new MistakeException($"expected bone, draw, pose, play, loop, besides, also, repeat, walks or a setting, not \"{what}\"");
        }
    }

    /// <summary>Names with commas between them share the steps that follow.</summary>
    void Play(Words words, int line, string what)
    {
        var names = words.Take("a name").Split(',');
        var play = new PlaySource(names[0], For(words), line, what == "loop") { IsExtra = what == "besides" };
        // The copies made by "with" hold the same list of layers, so steps added later through
        // LastPlay reach all the names.
        rig.Plays.AddRange(names.Select(name => play with { Name = name }));
    }

    PlaySource LastPlay => rig.Plays.Count > 0 ? rig.Plays[^1] : throw new MistakeException("expected a play or loop line before this");

    void Bone(Words words)
    {
        // A parent of -1 means that the bone hangs on nothing, and it stays so unless "in"
        // follows.
        var bone = new BoneSource(words.Take("a name"), -1, words.Point("its place, two numbers"));
        while (words.Any)
            bone = words.Take("") switch
            {
                "in" => bone with { Parent = rig.Bone(words.Take("a bone")) },
                "aims" => bone with { Aims = words.Number("a share from 0 to 1") },
                "swings" => bone with { Pace = words.Number("swings a second"), Strength = words.Number("a strength, about 1"), Tip = words.Point("its tip, two numbers") },
                var word => throw new MistakeException($"expected in, aims or swings, not \"{word}\""),
            };
        // Added only when its line is read to the end, so a bone can't be found as its own parent.
        rig.Bones.Add(bone);
    }

    void Draw(Words words, int line)
    {
        var draw = new DrawSource(line, rig.Bone(words.Take("a bone")), []);
        var groups = new List<string>();
        while (words.Any)
            switch (words.Take(""))
            {
                case "at": draw = draw with { At = words.Point("a point of the drawing") }; break;
                case "flipped": draw = draw with { Flipped = true }; break;
                // Only a shadow while no group has been named; after one, the word is itself a
                // group: "shadow 60" sets a width, "arm shadow" names two groups.
                case "shadow" when groups.Count == 0: draw = draw with { Shadow = words.Number("the width of the shadow") }; break;
                case "tint": draw = draw with { Tint = Colours.Parse(words.Take("a colour")) }; break;
                case "if": draw = draw with { If = words.Take("a mark") }; break;
                case "unless": draw = draw with { Unless = words.Take("a mark") }; break;
                case var group: groups.Add(group); break;
            }
        if (groups.Count == 0 && draw.Shadow == 0) throw new MistakeException("expected a group of the drawing");
        rig.Draws.Add(draw with { Groups = [.. groups] });
        // Numbered here, in the order of the file: figures are made side by side.
        foreach (var mark in (string?[])[draw.If, draw.Unless])
            if (mark is not (null or Portraits.Mark)) rig.Mark(mark);
    }

    /// <summary>Seconds, poses that add up, more bends, then how and with what.</summary>
    void Step(Words words)
    {
        var seconds = words.Number("seconds");
        if (seconds < 0) throw new MistakeException("expected seconds, 0 or more");
        var poses = new List<string>();
        var bends = new List<Bend>();
        var (ease, marks, tells) = (Ease.Gently, (byte)0, (string?)null);
        while (words.Any)
        {
            // The order of these tests settles what a word means: a pose with the name of an ease
            // would be read as the ease, and one with the name of a bone hides that bone here.
            if (words.TryTake("tells")) tells = words.Take("the name of a key event").ToLowerInvariant();
            else if (words.TryTake("with")) marks |= rig.Mark(words.Take("a mark"));
            else if (Array.IndexOf(Eases, words.Peek) is >= 0 and var index)
            {
                ease = (Ease)index;
                words.Take("");
            }
            else if (rig.Poses.Exists(pose => pose.Name == words.Peek)) poses.Add(words.Take(""));
            else bends.Add(Bend(words));
        }
        // LastPlay throws if no play stands above, so a step can't get lost.
        LastPlay.Layers[^1].Steps.Add(new(seconds, ease, [.. poses], [.. bends], marks, tells));
    }

    /// <summary>
    /// An empty result means that the line holds for all kinds.
    /// </summary>
    static string[] For(Words words)
    {
        if (!words.TryTake("for")) return [];
        return words.Take("what it is for, such as bow or bow,staff").Split(',');
    }

    Bend[] Bends(Words words)
    {
        var bends = new List<Bend>();
        while (words.Any) bends.Add(Bend(words));
        return [.. bends];
    }

    /// <summary>A bone with any of: degrees (12), a shift (4,-10), a size (1.1x0.9).</summary>
    Bend Bend(Words words)
    {
        var name = words.Take("a bone");
        // Step hands over whatever it doesn't know, so the message speaks of poses as well.
        if (!rig.Bones.Exists(bone => bone.Name == name)) throw new MistakeException($"expected a pose or a bone, not \"{name}\"");
        var bend = new Bend(rig.Bone(name), Vec2.Zero, 0, Vec2.One);
        var any = false;
        // An amount starts with a digit, minus or point and ends with a digit. The first other
        // word ends the loop untaken, for the caller to read: in "arm 12 4,-10 leg 5" the arm gets
        // a turn and a shift, and "leg" begins the next bend.
        for (; words.Peek is { } word && (char.IsDigit(word[^1]) && word[0] is '-' or '.' or >= '0' and <= '9'); any = true)
        {
            words.Take("");
            if (Pair(word, ',') is { } shift) bend = bend with { Shift = shift };
            else if (Pair(word, 'x') is { } scale) bend = bend with { Scale = scale };
            else if (Number.TryParse(word, out var turn)) bend = bend with { Turn = turn };
            else throw new MistakeException($"expected degrees, a shift such as 4,-10 or a size such as 1.1x0.9, not \"{word}\"");
        }
        // A bone without any amount is a mistake, not a bend that does nothing.
        return any ? bend : throw new MistakeException($"expected degrees, a shift or a size after \"{name}\"");
    }

    /// <summary>
    /// Null unless the mark splits the word into exactly two numbers, which lets Bend try one form
    /// after the other: "1.1x0.9" fails with a comma and succeeds with "x".
    /// </summary>
    static Vec2? Pair(string word, char mark) =>
        word.Split(mark) is [var a, var b] && Number.TryParse(a, out var x) && Number.TryParse(b, out var y) ? new(x, y) : null;
}
