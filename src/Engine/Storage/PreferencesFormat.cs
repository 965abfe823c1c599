/*
 * Turns the nested dictionaries of Preferences into one byte array and back. Write and Read mirror
 * each other: a count of sections, then for each its name, a count of values, and for each value
 * its key, a type byte and the content. Nothing tells a reader how far to skip, so both sides have
 * to keep the same order. SafeFile.Read runs Read on the unsealed bytes, and falls back to the
 * previous copy on an InvalidDataException or EndOfStreamException.
 */
using System.Text;

namespace Hourgate.Engine;

/// <summary>Preferences as bytes: sections of keys, each with the number of its type and its value.</summary>
static class PreferencesFormat
{
    // No more can come: earlier versions share the file, and would take it for damaged. A text can say anything else.
    enum Kind : byte { Bool, Int, Long, Float, Text, Bools, Ints, Texts }

    public static byte[] Write(Dictionary<string, Dictionary<string, object>> sections)
    {
        var bytes = new MemoryStream();
        var writer = new BinaryWriter(bytes, Encoding.UTF8);
        writer.Write(sections.Count);
        foreach (var (name, values) in sections)
        {
            writer.Write(name);
            writer.Write(values.Count);
            foreach (var (key, value) in values)
            {
                writer.Write(key);
                WriteValue(writer, value);
            }
        }
        return bytes.ToArray();
    }

    public static Dictionary<string, Dictionary<string, object>> Read(byte[] bytes)
    {
        var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        var sections = new Dictionary<string, Dictionary<string, object>>();
        // Without sections the content is a count of 0 alone, four bytes, and gives an empty
        // dictionary.
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var values = sections[reader.ReadString()] = [];
            // The index is evaluated before the right side, so the key is read before its value,
            // as written.
            for (var count = reader.ReadInt32(); count > 0; count--) values[reader.ReadString()] = ReadValue(reader);
        }
        return sections;
    }

    static void WriteValue(BinaryWriter writer, object value)
    {
        // The matched type picks the overload of Write: the int 5 becomes the type byte 1 and four
        // bytes of value.
        switch (value)
        {
            case bool single: Tag(Kind.Bool); writer.Write(single); break;
            case int single: Tag(Kind.Int); writer.Write(single); break;
            case long single: Tag(Kind.Long); writer.Write(single); break;
            case float single: Tag(Kind.Float); writer.Write(single); break;
            case string single: Tag(Kind.Text); writer.Write(single); break;
            case bool[] list: Tag(Kind.Bools); writer.Write(list.Length); foreach (var item in list) writer.Write(item); break;
            case int[] list: Tag(Kind.Ints); writer.Write(list.Length); foreach (var item in list) writer.Write(item); break;
            case string[] list: Tag(Kind.Texts); writer.Write(list.Length); foreach (var item in list) writer.Write(item); break;
            // Preferences.Set has overloads for just the types above.
            default: throw new ArgumentException($"no preference can hold a {value.GetType().Name}");
        }
        void Tag(Kind kind) => writer.Write((byte)kind);
    }

    static object ReadValue(BinaryReader reader)
    {
        var kind = (Kind)reader.ReadByte();
        // Each result is boxed as its own type, with no widening, which the type test in
        // Preferences.Get relies on.
        return kind switch
        {
            Kind.Bool => reader.ReadBoolean(),
            Kind.Int => reader.ReadInt32(),
            Kind.Long => reader.ReadInt64(),
            Kind.Float => reader.ReadSingle(),
            Kind.Text => reader.ReadString(),
            Kind.Bools => List(reader.ReadBoolean),
            Kind.Ints => List(reader.ReadInt32),
            Kind.Texts => List(reader.ReadString),
            _ => throw new InvalidDataException($"no value has the type {kind}; written by a newer version?"),
        };

        // Reads the length, then the items: the ints 7 and 9 take 13 bytes, with type byte and
        // length.
        T[] List<T>(Func<T> next)
        {
            var list = new T[reader.ReadInt32()];
            for (var i = 0; i < list.Length; i++) list[i] = next();
            return list;
        }
    }
}
