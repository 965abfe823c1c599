namespace Hourgate.Engine;

/// <summary>Pictures by web address: fetched once, kept in memory, and on disk for later runs.</summary>
public sealed class WebPictures(Host host) : IDisposable
{
    /// <summary>So long after a failure nobody who asks every frame causes another attempt.</summary>
    const double RetrySeconds = 60;

    const int LargestFile = 8 << 20;

    /// <summary>So many stay on the disk. Events end, and the game's own server has another address in each run.</summary>
    internal const int MostKept = 50;

    readonly Dictionary<string, Texture> known = [];
    readonly Dictionary<string, Action<Texture?>> coming = [];
    readonly Dictionary<string, double> failed = []; // when

    /// <summary>The picture, or plain white until it has come. May be asked every frame.</summary>
    public Texture Get(string url)
    {
        if (known.TryGetValue(url, out var picture)) return picture;
        if (!coming.ContainsKey(url) && !(failed.TryGetValue(url, out var at) && host.Clock.RealSeconds < at + RetrySeconds)) Load(url, static _ => { });
        return host.Sprites.White.Texture;
    }

    /// <summary>Answers once, in a later frame, with the picture or with none. Each call after a failure tries anew.</summary>
    public void Load(string url, Action<Texture?> done)
    {
        if (known.TryGetValue(url, out var picture))
        {
            host.Post(() => done(picture));
            return;
        }
        var isFirst = !coming.TryGetValue(url, out var others);
        coming[url] = others + done;
        if (!isFirst) return;
        if (url.EndsWith("gif", StringComparison.OrdinalIgnoreCase))
        {
            host.Post(() => Finish(url, null, "moving pictures can't be shown"));
            return;
        }
        var file = FileOf(url);
        Task.Run(() =>
        {
            var kept = Read(file);
            host.Post(() =>
            {
                if (kept != null) Finish(url, kept, null);
                else host.Web.Get(url, answer => Receive(answer, file), LargestFile);
            });
        });
    }

    /// <summary>Sends all that the disk has to the graphics card once more. The pictures stay the same ones: widgets hold them.</summary>
    internal void Renew()
    {
        foreach (var (url, picture) in known)
        {
            var file = FileOf(url);
            Task.Run(() =>
            {
                if (Read(file) is { } kept && (kept.Width, kept.Height) == (picture.Width, picture.Height)) picture.SetPixels(kept);
            });
        }
    }

    public void Dispose()
    {
        foreach (var picture in known.Values) picture.Dispose();
        known.Clear();
    }

    string? FileOf(string url) => host.UserFile("Pictures/" + Folders.FileName(url));

    void Receive(WebRequest answer, string? file)
    {
        if (answer.Error != null)
        {
            Finish(answer.Url, null, answer.Error);
            return;
        }
        Task.Run(() =>
        {
            var picture = WebPicture.Decode(answer.Content);
            if (picture != null) Keep(file, answer.Content);
            host.Post(() => Finish(answer.Url, picture, "neither PNG nor JPEG, or damaged"));
        });
    }

    void Finish(string url, Texture? picture, string? error)
    {
        if (picture != null) known[url] = picture;
        else
        {
            failed[url] = host.Clock.RealSeconds;
            host.Log.WarnOnce($"picture {url}: {error}");
        }
        coming.Remove(url, out var waiting);
        foreach (var done in Delegate.EnumerateInvocationList(waiting)) host.Guard(() => done(picture), $"the handler of picture {url}");
    }

    /// <summary>The copy of an earlier run. A damaged one counts as none, and is replaced by what the web has.</summary>
    static Texture? Read(string? file)
    {
        try
        {
            return File.Exists(file) ? WebPicture.Decode(File.ReadAllBytes(file)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    void Keep(string? file, byte[] content)
    {
        if (file == null) return;
        try
        {
            Folders.CreatePrivate(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file + ".part", content);
            SafeFile.Move(file + ".part", file);
            foreach (var old in new FileInfo(file).Directory!.GetFiles().OrderByDescending(kept => kept.LastWriteTimeUtc).Skip(MostKept)) SafeFile.Delete(old.FullName);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            host.Log.WarnOnce($"{Path.GetDirectoryName(file)}: pictures can't be kept ({e.Message})");
        }
    }
}
