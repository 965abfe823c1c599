/*
 * Turns one rig with its figures into bytes and back. Write lays version, rig, animations and
 * figures into a memory stream and sets the SHA-256 hash of it all in front; Read checks the hash,
 * then the version, and only then builds the objects. Nothing in the bytes names a field, so both
 * sides have to handle the same fields with the same types in the same order. Lists go through
 * WriteAll and ReadAll, which keep the count in front of the items.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Hourgate.Engine;

/// <summary>
/// The built form of a rig and its figures; the content build writes what the client reads. It begins with its own
/// hash: a damaged number would otherwise show only as a limb in the wrong place, or as a crash in a fight.
/// </summary>
public static class FigureFile
{
    /// <summary>
    /// Read turns down a file with any other version, so a change of the layout needs a new number
    /// here and files built anew.
    /// </summary>
    const int Version = 2, HashSize = SHA256.HashSizeInBytes;

    public static byte[] Write(FigureRig rig, IReadOnlyCollection<FigureData> figures)
    {
        var stream = new MemoryStream();
        var file = new BinaryWriter(stream);
        file.Write(Version);
        file.Write(rig.Name);
        file.Write(rig.Body);
        file.WriteAll(rig.Bones, bone =>
        {
            file.Write(bone.Name);
            // Signed, since a root bone has a negative parent, which FigurePose.Place tests for.
            // That leaves 127 as the highest index a parent can have.
            file.Write((sbyte)bone.Parent);
            file.Write(bone.Rest);
            file.Write(bone.Aims);
        });
        file.WriteAll(rig.Animations, animation =>
        {
            file.Write(animation.Name);
            file.Write(animation.Length);
            file.Write(animation.Way);
            file.WriteAll(animation.Events, e =>
            {
                file.Write(e.Time);
                file.Write(e.Name);
            });
            file.WriteAll(animation.Channels, file.Write);
            file.WriteAll(animation.Marks, file.Write);
            // No count goes before the samples: ReadAnimation works it out as channels times
            // marks, so the array must have just that length, or what follows is read out of
            // place.
            foreach (var sample in animation.Samples) file.Write(sample);
        });
        file.WriteAll(figures, figure =>
        {
            file.Write(figure.Name);
            file.Write(figure.Build);
            file.WriteAll(figure.Parts, part =>
            {
                file.Write(part.Sprite);
                file.Write((byte)part.Bone);
                file.Write(part.Centre);
                file.Write(part.Mirrored);
                file.Write(part.IsShadow);
                file.Write(part.Needs);
                file.Write(part.Avoids);
                file.Write(part.Tint.R);
                file.Write(part.Tint.G);
                file.Write(part.Tint.B);
            });
        });
        var body = stream.ToArray();
        return [.. SHA256.HashData(body), .. body];
    }

    /// <summary>Throws <see cref="InvalidDataException"/> for anything but a whole file of this version.</summary>
    public static FigureData[] Read(byte[] bytes)
    {
        // The length is tested first, as AsSpan would throw a different exception on an array
        // shorter than the hash.
        if (bytes.Length < HashSize || !SHA256.HashData(bytes.AsSpan(HashSize)).AsSpan().SequenceEqual(bytes.AsSpan(0, HashSize)))
            throw new InvalidDataException("expected a whole figure file, it is cut off or damaged");
        var file = new BinaryReader(new MemoryStream(bytes, HashSize, bytes.Length - HashSize));
        if (file.ReadInt32() != Version) throw new InvalidDataException("expected a figure file of this version of the game");
        // Initialisers run in the order they are written, so these lines follow the order of
        // Write, not that of the class.
        var rig = new FigureRig
        {
            Name = file.ReadString(),
            Body = new(file.ReadSingle(), file.ReadSingle(), file.ReadSingle(), file.ReadSingle()),
            Bones = file.ReadAll(() => new FigureBone(file.ReadString(), file.ReadSByte(), file.ReadVec2()) { Aims = file.ReadSingle() }),
            Animations = file.ReadAll(() => ReadAnimation(file)),
        };
        // The figures of a file share this one rig object.
        return file.ReadAll(() => new FigureData { Name = file.ReadString(), Rig = rig, Build = file.ReadVec2(), Parts = file.ReadAll(() => ReadPart(file)) });
    }

    static FigureAnimation ReadAnimation(BinaryReader file)
    {
        var (name, length, way) = (file.ReadString(), file.ReadSingle(), file.ReadSingle());
        var events = file.ReadAll(() => new FigureEvent(file.ReadSingle(), file.ReadString()));
        var (channels, marks) = (file.ReadAll(file.ReadUInt16), file.ReadAll(file.ReadByte));
        // With 3 channels and 51 marks this makes 153 floats, filled below by 612 bytes as they
        // lie. BinaryWriter stores floats little-endian, so the copy relies on a machine of that
        // byte order.
        var samples = new float[channels.Length * marks.Length];
        file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new() { Name = name, Length = length, Way = way, Events = events, Channels = channels, Samples = samples, Marks = marks };
    }

    static FigurePart ReadPart(BinaryReader file) => new()
    {
        Sprite = file.ReadString(),
        Bone = file.ReadByte(),
        Centre = file.ReadVec2(),
        Mirrored = file.ReadBoolean(),
        IsShadow = file.ReadBoolean(),
        Needs = file.ReadByte(),
        Avoids = file.ReadByte(),
        Tint = new(file.ReadSingle(), file.ReadSingle(), file.ReadSingle()),
    };

    static void Write(this BinaryWriter file, Vec2 v)
    {
        file.Write(v.X);
        file.Write(v.Y);
    }

    static void Write(this BinaryWriter file, Box box)
    {
        file.Write(new Vec2(box.Left, box.Bottom));
        file.Write(new Vec2(box.Right, box.Top));
    }

    static void WriteAll<T>(this BinaryWriter file, IReadOnlyCollection<T> items, Action<T> write)
    {
        // Two bytes hold the count, so a list can have 65535 items at most.
        file.Write((ushort)items.Count);
        foreach (var item in items) write(item);
    }

    static Vec2 ReadVec2(this BinaryReader file) => new(file.ReadSingle(), file.ReadSingle());

    static T[] ReadAll<T>(this BinaryReader file, Func<T> read)
    {
        var items = new T[file.ReadUInt16()];
        for (var i = 0; i < items.Length; i++) items[i] = read();
        return items;
    }
}
