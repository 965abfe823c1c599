namespace Hourgate.Game;

/// <summary>Frames that wait, each in the room that it needs: a packet has that of the longest.</summary>
sealed class FrameQueue
{
    /// <summary>What the machine adds to a frame, however short that is.</summary>
    const int Wrapping = 32;

    readonly Queue<byte[]> frames = [];

    public int Count => frames.Count;

    /// <summary>What all of them take.</summary>
    public int Bytes { get; private set; }

    /// <summary>Keeps a frame and frees its packet.</summary>
    public void Add(MDPacket packet)
    {
        var frame = packet.Frame.ToArray();
        packet.Free();
        frames.Enqueue(frame);
        Bytes += frame.Length + Wrapping;
    }

    public byte[]? Take()
    {
        if (!frames.TryDequeue(out var frame)) return null;
        Bytes -= frame.Length + Wrapping;
        return frame;
    }
}
