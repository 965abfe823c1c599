namespace Hourgate.Engine;

/// <summary>The open bundles. Each opening counts, with all that the bundle needs, until it is released as often.</summary>
public sealed class Bundles(Log log)
{
    sealed class Held
    {
        public Bundle? Bundle;
        public int References;
    }

    readonly Lock gate = new();
    readonly Dictionary<string, Held> open = new(StringComparer.Ordinal);

    /// <summary>Where downloaded bundles lie, each under its <see cref="Folders.FileName"/>.</summary>
    public string? Folder { get; set; }

    /// <summary>Nothing opens before there is one. A new one closes all: their files may have been replaced.</summary>
    public Manifest? Manifest
    {
        get;
        set
        {
            lock (gate)
            {
                field = value;
                open.Clear();
            }
        }
    }

    /// <summary>None for a bundle that is missing or broken; the next call tries again, as a patch may have mended it.</summary>
    public Bundle? Open(string name)
    {
        lock (gate)
        {
            if (Manifest?.Find(name) is not { } entry) return null;
            if (!open.TryGetValue(name, out var held))
            {
                if (Read(entry) is not { } bundle) return null;
                open[name] = held = new() { Bundle = bundle };
                foreach (var needed in entry.Needs) Open(needed);
            }
            held.References++;
            return held.Bundle;
        }
    }

    public void Release(string name)
    {
        lock (gate)
        {
            if (!open.TryGetValue(name, out var held) || --held.References > 0) return;
            open.Remove(name);
            foreach (var needed in Manifest?.Find(name)?.Needs ?? []) Release(needed);
        }
    }

    public int References(string name)
    {
        lock (gate) return open.GetValueOrDefault(name)?.References ?? 0;
    }

    /// <summary>An asset of a bundle, or none. The bundle stays open, with one more reference.</summary>
    public byte[]? Load(string name, string path)
    {
        try
        {
            return Open(name)?.Load(path);
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            log.Error(e.Message);
            // Half a bundle is worse than none: its assets belong to one version.
            lock (gate)
                if (open.TryGetValue(name, out var held)) held.Bundle = null;
            return null;
        }
    }

    Bundle? Read(Manifest.Entry entry)
    {
        if (Folder == null) return null;
        try
        {
            var bundle = new Bundle(Path.Combine(Folder, Folders.FileName(entry.Name)), entry.Name);
            if (bundle.Hash == entry.Hash) return bundle;
            log.ErrorOnce($"bundle {entry.Name}: not the one that the manifest lists");
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            log.ErrorOnce(e is InvalidDataException ? e.Message : $"bundle {entry.Name}: {e.Message}");
        }
        return null;
    }
}
