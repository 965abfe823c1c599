using System.Text;

namespace Hourgate.Engine;

/// <summary>
/// One answer from the web, on its way or there. All but the progress changes on the game's thread only, at the
/// start of a frame. A routine waits with <c>yield return request.Done</c>.
/// </summary>
public sealed class WebRequest
{
    internal readonly CancellationTokenSource Cancelling = new();
    readonly Action<WebRequest>? done;
    long received, total = -1;

    internal WebRequest(string url, Action<WebRequest>? done) => (Url, this.done) = (url, done);

    public string Url { get; }
    public bool IsDone { get; private set; }
    public Wait Done => Wait.Until(() => IsDone);

    /// <summary>Why it failed; none while it is on its way and after a success.</summary>
    public string? Error { get; private set; }

    /// <summary>Whether it failed because the server fell silent, as it may to the next request too.</summary>
    public bool TimedOut { get; private set; }

    /// <summary>Whether it failed because the disk is full.</summary>
    public bool LacksRoom { get; private set; }

    /// <summary>What came, unless it went to a file or failed.</summary>
    public byte[] Content { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Content).TrimStart('\uFEFF');

    public long Received => Interlocked.Read(ref received);

    /// <summary>From 0 to 1; 0 until the end where the server doesn't say how much will come.</summary>
    public float Progress => IsDone && Error == null ? 1 : Interlocked.Read(ref total) is > 0 and var all ? (float)Received / all : 0;

    /// <summary>Ends it at once, as failed. Its handler is not called: whoever cancels knows.</summary>
    public void Cancel()
    {
        if (IsDone) return;
        (IsDone, Error) = (true, "cancelled");
        Cancelling.Cancel();
    }

    internal void Expect(long? length) => Interlocked.Exchange(ref total, length ?? -1);
    internal void Receive(int count) => Interlocked.Add(ref received, count);

    internal void Finish(byte[]? content, Exception? error)
    {
        if (IsDone) return;
        (IsDone, Error, TimedOut, Content) = (true, error?.Message, error is TimeoutException, content ?? []);
        LacksRoom = error != null && SafeFile.IsFull(error);
        done?.Invoke(this);
    }
}
