using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Hourgate.Tests.Engine;

/// <summary>Answers over http as badly as a test wants: slowly, in part, or not at all.</summary>
sealed class SmallWebServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Dictionary<string, (int Length, Action<Action<byte[]>> Write)> answers = [];
    int requests;

    public SmallWebServer()
    {
        listener.Start();
        _ = Task.Run(async () =>
        {
            while (true)
            {
                var client = await listener.AcceptTcpClientAsync();
                new Thread(() => Serve(client)) { IsBackground = true }.Start(); // it sleeps at times
            }
        });
    }

    public int Requests => requests;

    public string Url(string path) => $"http://{listener.LocalEndpoint}{path}";

    public void Answer(string path, byte[] content) => answers[path] = (content.Length, send => send(content));

    /// <summary>Promises a length, then sends whatever parts <paramref name="write"/> does.</summary>
    public void Answer(string path, int length, Action<Action<string>> write) =>
        answers[path] = (length, send => write(part => send(Encoding.UTF8.GetBytes(part))));

    public void Dispose() => listener.Dispose();

    void Serve(TcpClient client)
    {
        using var _ = client;
        using var stream = client.GetStream();
        using var reader = new StreamReader(stream);
        if (Request() is not { } request) return;
        var path = request.Split(' ')[1];
        Interlocked.Increment(ref requests);
        var found = answers.TryGetValue(path, out var answer);
        Send(Encoding.ASCII.GetBytes($"HTTP/1.1 {(found ? "200 OK" : "404 Not Found")}\r\nContent-Length: {answer.Length}\r\nConnection: close\r\n\r\n"));
        if (found) answer.Write(Send);

        // None if the client gave up before it had asked, as some tests want it to.
        string? Request()
        {
            try
            {
                var first = reader.ReadLine();
                while (reader.ReadLine() is { Length: > 0 }) { }
                return first;
            }
            catch (IOException)
            {
                return null;
            }
        }

        void Send(byte[] bytes)
        {
            try
            {
                stream.Write(bytes);
            }
            catch (IOException)
            {
                // It gave up while it was answered.
            }
        }
    }
}
