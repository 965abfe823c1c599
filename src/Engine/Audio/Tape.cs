using Microsoft.Xna.Framework.Audio;

namespace Hourgate.Engine;

/// <summary>Plays a long sound from its file in pieces of more than a second: as a whole, a piece of music takes up to 34 MB.</summary>
sealed class Tape
{
    /// <summary>Bytes. From 256 KB on the system would be asked for the room of each anew, which takes a frame 2 ms.</summary>
    const int Piece = 3 << 16;

    /// <summary>Pieces that the device has in advance: a scene that loads may hold the frames up for seconds.</summary>
    const int Ahead = 4;

    readonly Func<Stream> open;
    readonly WaveFile wave;
    readonly bool loop;
    readonly byte[] piece = new byte[Piece];
    readonly Func<int> read;
    Task<int>? reading;
    long at;

    public Tape(Func<Stream> open, in WaveFile wave, bool loop)
    {
        (this.open, this.wave, this.loop) = (open, wave, loop);
        read = () => Read(piece);
    }

    /// <summary>Hands on what has been read, if the device needs it; called each frame.</summary>
    public void Feed(DynamicSoundEffectInstance output)
    {
        reading ??= Task.Run(read);
        if (!reading.IsCompleted || reading.Result == 0 || output.PendingBufferCount >= Ahead) return;
        output.SubmitBuffer(piece, 0, reading.Result);
        reading = Task.Run(read);
    }

    /// <summary>
    /// Fills a piece, and answers how much of it: less only at the end of a sound that doesn't loop. The start of one that does
    /// follows its end within the piece, so no gap is heard.
    /// </summary>
    internal int Read(Span<byte> piece)
    {
        if (!loop) piece = piece[..(int)Math.Min(piece.Length, wave.Size - at)];
        try
        {
            // Opened anew for each piece: whoever updates the game must be able to replace the file, on Windows too.
            using var file = open();
            for (var left = piece; left.Length > 0;)
            {
                if (at == wave.Size) at = 0;
                var length = (int)Math.Min(left.Length, wave.Size - at);
                file.Position = wave.Start + at;
                file.ReadExactly(left[..length]);
                at += length;
                left = left[length..];
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Just being replaced, or by a shorter one.
            piece.Clear();
            at = 0;
        }
        return piece.Length;
    }
}
