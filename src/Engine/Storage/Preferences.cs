namespace Hourgate.Engine;

/// <summary>
/// Small values that outlive the program, by key: <c>preferences.Get("Sound", true)</c>. A write is read back at
/// once and kept soon after; without a folder all stays in memory.
/// </summary>
public sealed class Preferences(Log log) : IDisposable
{
    /// <summary>A killed client loses at most this much; single writes would wear the disk and stall the frame.</summary>
    static readonly TimeSpan SaveDelay = TimeSpan.FromSeconds(2), RetryDelay = TimeSpan.FromMinutes(1);

    const string Installation = "\0device";

    readonly Lock values = new(), saving = new();
    Dictionary<string, Dictionary<string, object>> sections = [];
    Seal? seal;
    string? file;
    Timer? timer;
    bool changed;

    /// <summary>
    /// Stands before every key, so that values kept for one server are not seen with another. Each prefix has its
    /// own values, also when all are deleted.
    /// </summary>
    public string Prefix { get; set; } = "";

    /// <summary>A random name of this installation.</summary>
    public string DeviceId
    {
        get
        {
            const string key = "id";
            lock (values)
            {
                if (GetLasting(key) is { } known) return known;
                var made = Guid.NewGuid().ToString("N");
                SetLasting(key, made);
                return made;
            }
        }
    }

    /// <summary>Reads what the folder holds and writes there from now on.</summary>
    public void Open(string folder)
    {
        lock (saving)
        lock (values)
        {
            var (path, key) = (Path.Combine(folder, "preferences"), Seal.Of(folder, log));
            sections = SafeFile.Read(path, bytes => PreferencesFormat.Read(key.Open(bytes)), log) ?? [];
            (file, seal, changed) = (path, key, false);
        }
    }

    /// <summary>The value under a key, or the given one where there is none of its type.</summary>
    public T Get<T>(string key, T absent)
    {
        lock (values)
            return Section(Prefix).GetValueOrDefault(key) is T known ? known is Array array ? (T)array.Clone() : known : absent;
    }

    public void Set(string key, bool value) => Put(key, value);
    public void Set(string key, int value) => Put(key, value);
    public void Set(string key, long value) => Put(key, value);
    public void Set(string key, float value) => Put(key, value);
    // Texts from the network may be missing whatever their type says; written later, they would end the program.
    public void Set(string key, string value) => Put(key, value ?? "");
    public void Set(string key, bool[] value) => Put(key, value.Clone());
    public void Set(string key, int[] value) => Put(key, value.Clone());
    public void Set(string key, string[] value) => Put(key, Array.ConvertAll(value, text => text ?? ""));

    /// <summary>What belongs to the installation, whoever plays: the same for every prefix, and kept when all is deleted.</summary>
    public string? GetLasting(string key)
    {
        lock (values) return Section(Installation).GetValueOrDefault(key) as string;
    }

    /// <param name="value">None deletes it.</param>
    public void SetLasting(string key, string? value)
    {
        lock (values)
        {
            if (GetLasting(key) == value) return;
            if (value == null) Section(Installation).Remove(key);
            else Section(Installation)[key] = value;
            Touch();
        }
    }

    public bool Has(string key)
    {
        lock (values) return Section(Prefix).ContainsKey(key);
    }

    /// <summary>A key as it was written, if only its capitals may differ. The same letters come first, then the small ones.</summary>
    public string? FindKey(string key)
    {
        lock (values) return Has(key) ? key : Section(Prefix).Keys.Where(known => known.Equals(key, StringComparison.OrdinalIgnoreCase)).Max(StringComparer.Ordinal);
    }

    /// <summary>One of those that begin so, if there are any.</summary>
    public string? FindKeyFrom(string start)
    {
        lock (values) return Section(Prefix).Keys.FirstOrDefault(key => key.StartsWith(start, StringComparison.Ordinal));
    }

    public void Delete(string key)
    {
        lock (values)
            if (Section(Prefix).Remove(key)) Touch();
    }

    /// <summary>Deletes all values, or those whose keys have that ending.</summary>
    public void DeleteAll(string ending = "")
    {
        lock (values)
            foreach (var key in Section(Prefix).Keys.Where(key => key.EndsWith(ending, StringComparison.Ordinal)).ToArray()) Delete(key);
    }

    /// <summary>Writes what has changed since the last time, and waits until the disk has it. The host does so on pause and on quit.</summary>
    public void Save() => Save(SafeFile.Write);

    void Save(Action<string, byte[]> write)
    {
        lock (saving)
        {
            byte[] content;
            lock (values)
            {
                if (!changed || file == null) return;
                changed = false;
                content = PreferencesFormat.Write(sections);
            }
            try
            {
                write(file, seal!.Close(content));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                log.Error($"{file}: can't be written ({e.Message}); trying again later");
                lock (values) changed = true;
                timer?.Change(RetryDelay, Timeout.InfiniteTimeSpan);
            }
        }
    }

    /// <summary>Saves a last time; from then on all stays in memory.</summary>
    public void Dispose()
    {
        Save();
        lock (saving)
        lock (values)
        {
            if (file != null) SafeFile.FlushAll(file);
            timer?.Dispose();
            timer = null;
            file = null;
        }
    }

    void Put<T>(string key, T value) where T : notnull
    {
        lock (values)
        {
            if (Section(Prefix).GetValueOrDefault(key) is T known && EqualityComparer<T>.Default.Equals(known, value)) return;
            Section(Prefix)[key] = value;
            Touch();
        }
    }

    Dictionary<string, object> Section(string name)
    {
        if (!sections.TryGetValue(name, out var section)) sections[name] = section = [];
        return section;
    }

    void Touch()
    {
        var waiting = changed;
        changed = true;
        if (waiting || file == null) return;
        timer ??= new(_ => Save(SafeFile.WriteSoon));
        timer.Change(SaveDelay, Timeout.InfiniteTimeSpan);
    }
}
