namespace Hourgate.Desktop;

// A click into a terminal of Windows marks text there, and Ctrl+S does the same elsewhere: whoever writes waits until somebody
// presses a key. So a thread of its own writes, or a server would answer none of its players meanwhile.
static partial class Terminal
{
    /// <summary>Milliseconds that anybody waits for it.</summary>
    const int Patience = 1000;

    /// <summary>So many lines are kept for a terminal that stands still. What comes after them is lost.</summary>
    const int MostKept = 1000;

    static readonly object turn = new();
    static List<(Func<Stream> Open, string Line)> kept = [], written = [];
    static bool hasBegun, standsStill;

    public static void Write(string line) => Write(Console.OpenStandardOutput, line, isLast: false);

    /// <summary>It may be the last that the program says, so it is there before that goes on.</summary>
    public static void Complain(string line) => Write(Console.OpenStandardError, line, isLast: true);

    static void Write(Func<Stream> open, string line, bool isLast)
    {
        lock (turn)
        {
            if (!hasBegun) Begin();
            if (kept.Count == MostKept) Await(MostKept - 1);
            if (kept.Count == MostKept) return;
            kept.Add((open, line));
            if (kept.Count == 1) Monitor.PulseAll(turn);
            if (isLast) Await(0);
        }
    }

    static void Begin()
    {
        hasBegun = true;
        new Thread(WriteAll) { IsBackground = true, Name = "Terminal" }.Start();
        AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
        {
            lock (turn) Await(0);
        };
    }

    /// <summary>Until no more lines than these are left. Once somebody has waited in vain, nobody does until it goes on.</summary>
    static void Await(int left)
    {
        for (var end = Environment.TickCount64 + Patience; kept.Count + written.Count > left && !standsStill;)
            standsStill = end - Environment.TickCount64 is not (> 0 and var time) || !Monitor.Wait(turn, (int)time);
    }

    static void WriteAll()
    {
        while (true)
        {
            lock (turn)
            {
                written.Clear();
                standsStill = false;
                Monitor.PulseAll(turn);
                while (kept.Count == 0) Monitor.Wait(turn);
                (kept, written) = (written, kept);
            }
            foreach (var (open, line) in written) Put(open, line);
        }
    }

    // Console.Out would set the terminal up in its own way, as Console.In does. The system stops whoever does so in the background.
    static void Put(Func<Stream> open, string line)
    {
        try
        {
            using var output = open();
            output.Write(Console.OutputEncoding.GetBytes(line + Environment.NewLine));
        }
        catch (Exception)
        {
            // Whoever closed the terminal wants the game to go on.
        }
    }
}
