using System.Net;
using System.Net.Sockets;

namespace Hourgate.Game;

/// <summary>
/// One TCP connection, the same for both ends: whole frames go out in the order of sending and come in as they were
/// sent. All that it holds is its own, so an old connection can't disturb the next. Anybody may call from any thread.
/// </summary>
public sealed class Connection : IDisposable
{
    /// <summary>So many bytes wait at most, either way. A client that is minimised stops reading there, and its server gives it up.</summary>
    const int MostWaiting = 256 << 10;

    /// <summary>And so many in the system, which would keep megabytes for whoever doesn't read.</summary>
    const int MostOnTheWay = 64 << 10;

    /// <summary>Seconds without a sign from the other computer after which the line is over.</summary>
    const int Silence = 120;

    /// <summary>
    /// Whether connections that this thread makes read only when they are asked what has come. For a client and its server that take
    /// turns on one thread: on a busy machine each answer would wait until a second thread has had its turn.
    /// </summary>
    [ThreadStatic] public static bool ReadWhenAsked;

    readonly Socket socket;
    readonly Action? changed;
    readonly int mostReceived;
    readonly byte[]? asked; // holds what has come, if it reads when it is asked
    int held, frames;
    readonly FrameQueue received = new(), sending = new();
    bool isWriting, isClosing;
    Ending? end;

    /// <param name="changed">Called on any thread when a frame has come, and when the connection has ended.</param>
    /// <param name="mostReceived">Once more bytes wait to be taken, the other end has to keep the rest.</param>
    public Connection(Socket socket, Action? changed = null, int mostReceived = MostWaiting)
    {
        (this.socket, this.changed, this.mostReceived) = (socket, changed, mostReceived);
        try
        {
            var (near, far) = ((IPEndPoint)socket.LocalEndPoint!, (IPEndPoint)socket.RemoteEndPoint!);
            (LocalPort, RemotePort) = (near.Port, far.Port);
            IsWithinMachine = IPAddress.IsLoopback(far.Address) || far.Address.Equals(near.Address);
            socket.NoDelay = true;
            socket.SendBufferSize = MostOnTheWay;
            KeepAlive();
            if (!ReadWhenAsked)
            {
                _ = Read();
                return;
            }
            asked = new byte[MDPacket.SIZE];
            socket.Blocking = false;
        }
        catch (SocketException e)
        {
            Finish(e.Message); // the other end has gone already
        }
    }

    /// <summary>Why it is over; none while it lasts. What came before the end is still to be taken.</summary>
    public string? End => Volatile.Read(ref end)?.Reason;

    /// <summary>Whether the other end has sent what is no frame. Nobody who plays by the rules does.</summary>
    public bool IsBroken => Volatile.Read(ref end) is { IsBroken: true };

    public int LocalPort { get; }
    public int RemotePort { get; }

    /// <summary>Whether both ends are on this machine, however the other one was named. A tunnel may go on from there.</summary>
    public bool IsWithinMachine { get; }

    /// <summary>Frames that have come and gone, for those who wait until both ends agree.</summary>
    public int ReceivedCount
    {
        get
        {
            ReadNow();
            return frames;
        }
    }

    public int SentCount { get; private set; }

    /// <summary>How many of those that were sent the system has taken over. It takes no more when the other end doesn't read.</summary>
    public int WrittenCount { get; private set; }

    /// <summary>Sends a frame and frees it.</summary>
    public void Send(MDPacket packet)
    {
        lock (sending)
        {
            if (End != null || isClosing)
            {
                packet.Free();
                return;
            }
            sending.Add(packet);
            SentCount++;
            if (sending.Bytes > MostWaiting) Finish("the other end doesn't read");
            if (isWriting) return;
            isWriting = true;
        }
        _ = Write();
    }

    /// <summary>The oldest frame that has come and nobody has taken. Its taker frees it.</summary>
    public bool TryTake(out MDPacket packet)
    {
        ReadNow();
        lock (received)
        {
            var frame = received.Take();
            packet = frame == null ? null! : MDPacket.Receive(frame);
            return frame != null;
        }
    }

    public bool HasReceived
    {
        get
        {
            ReadNow();
            lock (received) return received.Count > 0;
        }
    }

    /// <summary>Ends the connection once all is sent.</summary>
    public void Close()
    {
        lock (sending)
        {
            isClosing = true;
            if (isWriting) return;
        }
        Finish("closed");
    }

    public void Dispose() => Finish("closed");

    /// <summary>A computer that has lost its network, or its power, says nothing of it. The system asks for it from time to time.</summary>
    void KeepAlive()
    {
        const int pause = 15, tcp = 6, userTimeout = 18;
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, Silence / 2);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, pause);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, Silence / 2 / pause);
            // It doesn't ask while something is on its way, and Linux would send that anew for a quarter of an hour.
            if (OperatingSystem.IsLinux()) socket.SetRawSocketOption(tcp, userTimeout, BitConverter.GetBytes(Silence * 1000));
        }
        catch (SocketException)
        {
            // A system that has times of its own.
        }
    }

    void ReadNow()
    {
        try
        {
            while (asked != null && End == null && received.Bytes <= mostReceived)
            {
                var count = socket.Receive(asked.AsSpan(held), SocketFlags.None, out var error);
                if (error == SocketError.WouldBlock) return;
                if (error != SocketError.Success) throw new SocketException((int)error);
                if (count == 0) Finish("the other end has closed it");
                held = Cut(asked, held + count);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidDataException)
        {
            Finish(e.Message, isBroken: e is InvalidDataException);
        }
    }

    async Task Read()
    {
        try
        {
            var buffer = new byte[MDPacket.SIZE];
            for (var held = 0; ;)
            {
                var count = await socket.ReceiveAsync(buffer.AsMemory(held), SocketFlags.None).ConfigureAwait(false);
                if (count == 0)
                {
                    Finish("the other end has closed it");
                    return;
                }
                var length = held + count;
                held = Cut(buffer, length);
                if (held < length) changed?.Invoke(); // whole frames have left it
                while (received.Bytes > mostReceived && End == null) await Task.Delay(50).ConfigureAwait(false);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidDataException)
        {
            Finish(e.Message, isBroken: e is InvalidDataException);
        }
    }

    /// <summary>Keeps the whole frames, and answers how many bytes are left in front.</summary>
    int Cut(byte[] buffer, int length)
    {
        var cut = FrameCutter.Cut(buffer.AsSpan(0, length), Keep);
        buffer.AsSpan(cut, length - cut).CopyTo(buffer);
        return length - cut;
    }

    void Keep(MDPacket packet)
    {
        lock (received)
        {
            received.Add(packet);
            frames++;
        }
    }

    async Task Write()
    {
        try
        {
            while (Next() is { } frame)
            {
                for (ReadOnlyMemory<byte> left = frame; left.Length > 0;)
                    left = left[await socket.SendAsync(left, SocketFlags.None).ConfigureAwait(false)..];
                WrittenCount++;
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            Finish(e.Message);
        }
    }

    byte[]? Next()
    {
        lock (sending)
        {
            if (End == null && sending.Take() is { } frame) return frame;
            isWriting = false;
            if (!isClosing) return null;
        }
        Finish("closed");
        return null;
    }

    void Finish(string reason, bool isBroken = false)
    {
        if (Interlocked.CompareExchange(ref end, new(reason, isBroken), null) != null) return;
        try
        {
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The other end was faster.
        }
        socket.Dispose();
        changed?.Invoke();
    }

    sealed record Ending(string Reason, bool IsBroken);
}
