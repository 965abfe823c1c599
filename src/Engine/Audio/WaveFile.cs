using System.Buffers.Binary;
using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// The format of built sounds: 16-bit PCM in a plain .wav, so that whoever edits a recipe can listen to the result
/// with any player. The build writes it, the game reads it.
/// </summary>
public readonly record struct WaveFile(int Rate, int Channels, ArraySegment<byte> Samples)
{
    const int Header = 44;

    public float Length => Samples.Count / (2f * Channels * Rate);

    /// <summary>What is left after some seconds.</summary>
    public WaveFile From(float seconds) => this with { Samples = Samples[Math.Min(Samples.Count, (int)(seconds * Rate) * 2 * Channels)..] };

    /// <summary>Throws <see cref="InvalidDataException"/>, which says what is wrong, for anything else.</summary>
    public static WaveFile Read(byte[] file)
    {
        if (file.Length < Header || !Is(file, 0, "RIFF") || !Is(file, 8, "WAVE")) throw new InvalidDataException("this is no .wav file");
        int rate = 0, channels = 0;
        for (var at = 12; at + 8 <= file.Length;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(at + 4));
            var start = at + 8;
            if (size > file.Length - start) throw new InvalidDataException($"the file is cut off: {size} bytes promised, {file.Length - start} there");
            if (Is(file, at, "fmt ") && size >= 16)
            {
                int Field(int offset) => BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(start + offset));
                (channels, rate) = (Field(2), BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(start + 4)));
                if (Field(0) != 1 || Field(14) != 16) throw new InvalidDataException("expected 16-bit PCM");
                // What the sound library takes; it would throw at the first play.
                if (channels is not (1 or 2) || rate is < 8000 or > 48000) throw new InvalidDataException($"expected 1 or 2 channels at 8000 to 48000 Hz, found {channels} at {rate}");
            }
            else if (Is(file, at, "data"))
            {
                if (channels == 0) throw new InvalidDataException("the samples come before their format");
                return new(rate, channels, new(file, start, (int)size / (2 * channels) * 2 * channels));
            }
            at = (int)Math.Min(start + size + (size & 1), int.MaxValue - 8);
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

    static bool Is(byte[] file, int at, string tag) =>
        file[at] == tag[0] && file[at + 1] == tag[1] && file[at + 2] == tag[2] && file[at + 3] == tag[3];
}
