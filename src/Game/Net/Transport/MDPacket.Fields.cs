using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Hourgate.Game;

// One routine for each kind of field. It writes the field into a frame that is being filled, and fills the field from
// one that has come. Numbers are little-endian, as in the memory of every machine that runs the game.
// PERF: each message is compiled when it is first used. Only the short way of numbers goes into it (NoInlining): with
// all else in there that took six times as long, most of a millisecond for each message.
public sealed partial class MDPacket
{
    /// <summary>The routine for fields of a type.</summary>
    internal static MethodInfo SyncOf(Type field)
    {
        // Numbers and texts are set; lists and arrays are filled where they are.
        var type = field.IsValueType || field == typeof(string) ? field.MakeByRefType() : field;
        if (typeof(MDPacket).GetMethod(nameof(Sync), [type]) is { } exact) return exact;
        // The others are for numbers of any width: alone, in lists, in arrays, in arrays of lists.
        var within = field.GetElementType() ?? field;
        var element = within.IsGenericType ? within.GetGenericArguments()[0] : within;
        return typeof(MDPacket).GetMethods().Where(method => method is { Name: nameof(Sync), IsGenericMethod: true })
            .Select(method => method.MakeGenericMethod(element)).Single(method => method.GetParameters()[0].ParameterType == type);
    }

    /// <summary>A number. Where a frame ends early it is 0: older servers know fewer fields.</summary>
    public void Sync<T>(ref T value) where T : unmanaged
    {
        var next = m_Offset + Unsafe.SizeOf<T>();
        if (next > fieldsEnd)
        {
            SyncRest(ref value);
            return;
        }
        // PERF: most fields of all messages pass here.
        ref var place = ref m_Buffer[m_Offset];
        if (isReceived) value = Unsafe.ReadUnaligned<T>(ref place); else Unsafe.WriteUnaligned(ref place, value);
        m_Offset = next;
    }

    /// <summary>What there is of a number at the end of a frame.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    void SyncRest<T>(ref T value) where T : unmanaged
    {
        if (!isReceived) throw Full();
        value = default;
        Next(fieldsEnd - m_Offset).CopyTo(MemoryMarshal.AsBytes(new Span<T>(ref value)));
    }

    /// <summary>A text: the number of its bytes, the bytes, a zero.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void Sync(ref string value)
    {
        if (isReceived)
        {
            value = Encoding.UTF8.GetString(Next(Prefix()));
            if (m_Offset < fieldsEnd) m_Offset++;
            return;
        }
        var text = value ?? "";
        var count = Encoding.UTF8.GetByteCount(text);
        WritePrefix(count);
        Encoding.UTF8.GetBytes(text, Room(count));
        Room(1)[0] = 0;
    }

    /// <summary>A list of numbers: the number of its bytes, then the numbers.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void Sync<T>(List<T> value) where T : unmanaged
    {
        if (!isReceived)
        {
            var bytes = MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(value));
            WritePrefix(bytes.Length);
            bytes.CopyTo(Room(bytes.Length));
            return;
        }
        var (bytesSent, width) = (Math.Max(Prefix(), 0), Unsafe.SizeOf<T>());
        // Of a length that is no multiple the begun number is left out, but for floats, where it counts.
        var count = (typeof(T) == typeof(float) ? bytesSent + width - 1 : bytesSent) / width;
        var from = MemoryMarshal.Cast<byte, T>(Next(count * width));
        CollectionsMarshal.SetCount(value, from.Length);
        from.CopyTo(CollectionsMarshal.AsSpan(value));
    }

    /// <summary>A list of texts: their number, then the texts.</summary>
    public void Sync(List<string> value)
    {
        if (!isReceived)
        {
            WritePrefix(value?.Count ?? 0);
            foreach (ref var text in CollectionsMarshal.AsSpan(value)) Sync(ref text);
            return;
        }
        value.Clear();
        for (var count = Prefix(); count > 0; count--)
        {
            if (m_Offset == fieldsEnd) throw new InvalidDataException($"{count} more texts at the end of the frame");
            var one = "";
            Sync(ref one);
            value.Add(one);
        }
    }

    /// <summary>As many numbers as both ends know.</summary>
    public void Sync<T>(T[] values) where T : unmanaged
    {
        foreach (ref var value in values.AsSpan()) Sync(ref value);
    }

    /// <summary>As many lists as both ends know.</summary>
    public void Sync<T>(List<T>[] values) where T : unmanaged
    {
        foreach (var value in values) Sync(value);
    }

    Span<byte> Room(int count)
    {
        if (count > fieldsEnd - m_Offset) throw Full();
        m_Offset += count;
        return m_Buffer.AsSpan(m_Offset - count, count);
    }

    static FullFrameException Full() => new();

    ReadOnlySpan<byte> Next(int count)
    {
        if (count < 0 || count > fieldsEnd - m_Offset) throw new InvalidDataException($"{count} bytes of a list or text where {fieldsEnd - m_Offset} are left");
        m_Offset += count;
        return m_Buffer.AsSpan(m_Offset - count, count);
    }

    void WritePrefix(int count)
    {
        // A frame has no room for more than a prefix can say.
        var prefix = (short)Math.Min(count, short.MaxValue);
        Sync(ref prefix);
    }

    /// <summary>How many bytes or texts follow.</summary>
    int Prefix()
    {
        short count = 0;
        Sync(ref count);
        return count;
    }
}
