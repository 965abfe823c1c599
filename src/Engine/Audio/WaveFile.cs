using System.Buffers.Binary;
using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// The format of built sounds: 16-bit PCM in a plain .wav, so that whoever edits a recipe can listen to the result
/// with any player. The build writes it, the game reads it. The samples, which take megabytes, stay in the file until asked for.
/// </summary>
public readonly record struct WaveFile(int Rate, int Channels, long Start, long Size)
{
    const int Header = 44;

    public float Length => Size / (2f * Channels * Rate);

    /// <summary>What is left after some seconds.</summary>
    public WaveFile From(float seconds)
    {
        var before = Math.Min(Size, (long)(seconds * Rate) * 2 * Channels);
        return this with { Start = Start + before, Size = Size - before };
    }

    public byte[] Samples(Stream file)
    {
        var samples = new byte[Size];
        file.Position = Start;
        file.ReadExactly(samples);
        return samples;
    }

    /// <summary>Throws <see cref="InvalidDataException"/>, which says what is wrong, for anything else.</summary>
    public static WaveFile Read(Stream file)
    {
        Span<byte> head = stackalloc byte[12], format = stackalloc byte[16];
        if (file.Length < Header) throw new InvalidDataException("this is no .wav file");
        file.ReadExactly(head);
        if (!head.StartsWith("RIFF"u8) || !head.EndsWith("WAVE"u8)) throw new InvalidDataException("this is no .wav file");
        int rate = 0, channels = 0;
        for (long at = head.Length; at + 8 <= file.Length;)
        {
            file.Position = at;
            file.ReadExactly(head[..8]);
            var size = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
            var start = at + 8;
            if (size > file.Length - start) throw new InvalidDataException($"the file is cut off: {size} bytes promised, {file.Length - start} there");
            if (head.StartsWith("fmt "u8) && size >= format.Length)
            {
                file.ReadExactly(format);
                (channels, rate) = (BinaryPrimitives.ReadUInt16LittleEndian(format[2..]), BinaryPrimitives.ReadInt32LittleEndian(format[4..]));
                if (BinaryPrimitives.ReadUInt16LittleEndian(format) != 1 || BinaryPrimitives.ReadUInt16LittleEndian(format[14..]) != 16) throw new InvalidDataException("expected 16-bit PCM");
                // What the sound library takes; it would throw at the first play.
                if (channels is not (1 or 2) || rate is < 8000 or > 48000) throw new InvalidDataException($"expected 1 or 2 channels at 8000 to 48000 Hz, found {channels} at {rate}");
            }
            else if (head.StartsWith("data"u8))
            {
                if (channels == 0) throw new InvalidDataException("the samples come before their format");
                return new(rate, channels, start, size / (2 * channels) * 2 * channels);
            }
            at = start + size + (size & 1);
        }
        throw new InvalidDataException("there are no samples in it");
    }

    public static byte[] Write(int rate, int channels, ReadOnlySpan<short> samples)
    {
        var file = new byte[Header + samples.Length * 2];
        Text(0, "RIFF"); Number(4, file.Length - 8); Text(8, "WAVE");
        Text(12, "fmt "); Number(16, 16); Number(20, 1 | channels << 16); Number(24, rate);
        Number(28, rate * channels * 2); Number(32, channels * 2 | 16 << 16);
        Text(36, "data"); Number(40, samples.Length * 2);
        for (var i = 0; i < samples.Length; i++) BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(Header + i * 2), samples[i]);
        return file;

        void Text(int at, string text) => Encoding.ASCII.GetBytes(text, file.AsSpan(at));
        void Number(int at, int number) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), number);
    }
}
