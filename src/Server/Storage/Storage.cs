using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>Another server keeps its accounts in the same folder.</summary>
public sealed class AccountsInUseException(string folder) : IOException($"{folder}: an open game or another server keeps its accounts here");

/// <summary>
/// Keeps the world, the devices, each account and each guild in a file. What a request changes is written before its answer
/// leaves, so a server that is killed at any moment has lost nothing that a player was told. What can't be kept is undone.
/// </summary>
public sealed partial class Storage : IDisposable
{
    const string WorldName = "world", DevicesName = "devices", PlayerName = "player-", GuildName = "guild-";

    static readonly JsonSerializerOptions options = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        IgnoreReadOnlyProperties = true, // they follow from the others
        // PERF: a guild is written down whenever a member asks for something, and what is said there in Korean took twice as long in escapes.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    readonly string folder;
    readonly Log log;
    readonly FolderLock mine;
    readonly World world;
    readonly DeviceBook devices;
    readonly Dictionary<long, Account> accounts = [];

    /// <summary>What the present request may have changed.</summary>
    readonly HashSet<object> used = [];
    readonly Dictionary<string, byte[]> saved = [];

    /// <summary>
    /// The highest number that an account has had. Counted from all that names one, since its own file may be lost: whoever got
    /// its number anew would get what else belonged to its player.
    /// </summary>
    long lastUser = 1000;

    /// <param name="patience">Seconds for which another server may still keep the accounts. Open games leave them to whoever waits.</param>
    public Storage(string folder, Log log, double patience = 0)
    {
        (this.folder, this.log) = (folder, log);
        using var waiting = patience > 0 ? FolderLock.Take(Queue(folder), patience) : null;
        if (waiting == null && IsWanted(folder)) throw new AccountsInUseException(folder);
        mine = FolderLock.Take(folder, patience) ?? throw new AccountsInUseException(folder);
        try
        {
            // Before anything is touched here.
            var version = FindVersion();
            if (version > Version) throw new NewerAccountsException(folder);
            SafeFile.Finish(folder);
            LastPlace = Whereabouts.Read(folder);
            Whereabouts.Forget(folder);
            if (version < Version) TakeOverFrom(version);
            devices = Read<DeviceBook>(DevicesName) ?? TakeFromWorld();
            world = Read<World>(WorldName) ?? new();
            foreach (var account in ReadAll<Account>(PlayerName, ref lastUser)) accounts.Add(account.UserId, account);
            ReadGuilds();
            FindWeeks();
            lastUser = devices.Devices.Select(device => device.UserId).Concat(guilds.Values.SelectMany(guild => guild.Named)).Append(devices.LastUser).Append(lastUser).Max();
        }
        catch
        {
            mine.Dispose(); // or nobody could try again
            throw;
        }
    }

    /// <summary>Whether a server waits for these accounts.</summary>
    public static bool IsWanted(string folder) => FolderLock.IsTaken(Queue(folder));

    public World World => Use(world);

    /// <summary>The same to look into only.</summary>
    internal World PeekWorld => world;

    public IReadOnlyCollection<Account> Accounts => accounts.Values;

    /// <summary>Those that can still be opened.</summary>
    /// <param name="now">As sure as <see cref="GameServer.SureNow"/>.</param>
    internal IEnumerable<Account> Living(long now) => accounts.Values.Where(account => !account.IsGone(now));

    /// <summary>The account to look into only.</summary>
    public Account? Peek(long userId) => accounts.GetValueOrDefault(userId);

    /// <summary>The account to look into or to change.</summary>
    public Account? Find(long userId) => Peek(userId) is { } account ? Use(account) : null;

    /// <summary>Whether a file is left of an account, and be it damaged.</summary>
    internal bool HasFileOf(long userId) => Directory.EnumerateFiles(folder, string.Create(CultureInfo.InvariantCulture, $"{PlayerName}{userId}.json*")).Any();

    /// <summary>Notes that something changes with the present request, and so has to be kept.</summary>
    internal T Use<T>(T kept) where T : class
    {
        used.Add(kept);
        return kept;
    }

    /// <summary>
    /// Whether the present request only reports how the game goes on by itself. The disk may have that half a minute later, and a
    /// power cut take it.
    /// </summary>
    internal bool CanWait { private get; set; }

    public Account Create()
    {
        var account = new Account { UserId = ++lastUser, HasLocalDays = true };
        accounts.Add(account.UserId, account);
        return Use(account);
    }

    /// <summary>The devices on which accounts were opened.</summary>
    public IReadOnlyList<Device> Devices => devices.Devices;

    /// <summary>Notes who plays on a device now.</summary>
    public void Note(Device device)
    {
        if (!devices.Devices.Contains(device)) Use(devices).Note(device);
    }

    /// <summary>Keeps all that has changed, or throws and keeps none of it.</summary>
    internal void Save()
    {
        var changed = new List<(string Name, byte[] Content)>();
        foreach (var kept in used)
        {
            var (name, content) = (NameOf(kept), JsonSerializer.SerializeToUtf8Bytes(kept, options));
            if (saved.GetValueOrDefault(name) is not { } before || !before.AsSpan().SequenceEqual(content)) changed.Add((name, content));
        }
        if (CanWait && changed is [var only]) SafeFile.WriteSoon(PathOf(only.Name), only.Content);
        else SafeFile.Write([.. changed.Select(file => (PathOf(file.Name), file.Content))]);
        foreach (var (name, content) in changed) saved[name] = content;
        foreach (var guild in used.OfType<Guild>()) Note(guild);
        Forget();
    }

    /// <summary>Makes all as it was at the last save.</summary>
    internal void Undo()
    {
        foreach (var kept in used)
        {
            if (saved.GetValueOrDefault(NameOf(kept)) is { } before) Copy(JsonSerializer.Deserialize(before, kept.GetType(), options)!, kept);
            else if (kept is Account account) accounts.Remove(account.UserId);
            else if (kept is Guild guild) guilds.Remove(guild.Serial);
            else Copy(Activator.CreateInstance(kept.GetType())!, kept);
        }
        Forget();
    }

    /// <summary>
    /// Somebody has put the computer's date right, or wrong. All moments correct themselves as they are read, and from what was kept
    /// last, so that those come back which a date behind had only moved for a while. Whoever has played meanwhile keeps his as they were
    /// then: after weeks behind a supporter pack may be over.
    /// </summary>
    internal void CorrectMoments()
    {
        foreach (var kept in accounts.Values.Concat<object>(guilds.Values).Append(world))
            if (saved.GetValueOrDefault(NameOf(kept)) is { } last) Copy(JsonSerializer.Deserialize(last, kept.GetType(), options)!, kept);
    }

    /// <summary>Where the server was that kept all this before.</summary>
    internal Whereabouts? LastPlace { get; }

    /// <summary>Lets the other games of the same player find the server.</summary>
    internal void Announce(Whereabouts server) => server.Write(folder);

    public void Dispose()
    {
        SafeFile.FlushAll(folder);
        mine.Dispose();
    }

    void Forget()
    {
        used.Clear();
        CanWait = false;
    }

    // Into the same object, which others know.
    static void Copy(object from, object to)
    {
        foreach (var property in to.GetType().GetProperties())
            if (property.CanWrite) property.SetValue(to, property.GetValue(from));
    }

    static string NameOf(object kept) => kept switch
    {
        Account account => PlayerName + account.UserId.ToString(CultureInfo.InvariantCulture),
        Guild guild => GuildName + guild.Serial.ToString(CultureInfo.InvariantCulture),
        DeviceBook => DevicesName,
        _ => WorldName,
    };

    string PathOf(string name) => Path.Combine(folder, name + ".json");

    /// <summary>Whoever waits has the lock on this one.</summary>
    static string Queue(string folder) => Path.Combine(folder, "next");

    /// <summary>Until devices had a file of their own, the world had them.</summary>
    DeviceBook TakeFromWorld()
    {
        if (Read<DeviceBook>(WorldName) is not { } old) return new();
        Use(old);
        Save(); // the next save of the world leaves them out
        return old;
    }

    /// <summary>All that have a file each.</summary>
    /// <param name="last">Their highest number. One whose file can't be read any more stays taken.</param>
    List<T> ReadAll<T>(string kind, ref long last) where T : class
    {
        var all = new List<T>();
        foreach (var name in NamesOf(kind))
        {
            if (long.TryParse(name.AsSpan(kind.Length), CultureInfo.InvariantCulture, out var number)) last = Math.Max(last, number);
            if (Read<T>(name) is not { } one) continue;
            // Who copies an account for a rainy day leaves the copy beside it.
            if (NameOf(one) == name) all.Add(one);
            else log.Warning($"{PathOf(name)}: left alone, since it is a copy of {NameOf(one)}");
        }
        return all;
    }

    // A kill may have left only the copy before the last: "player-1001.json.previous".
    IEnumerable<string> NamesOf(string kind) => Directory.GetFiles(folder, kind + "*").Select(file => Path.GetFileName(file).Split('.')[0]).Distinct();

    T? Read<T>(string name) where T : class
    {
        var read = Open<T>(name);
        if (read != null) saved[name] = JsonSerializer.SerializeToUtf8Bytes(read, options);
        return read;
    }

    T? Open<T>(string name) where T : class =>
        SafeFile.Read(PathOf(name), bytes =>
        {
            try
            {
                return JsonSerializer.Deserialize<T>(bytes, options) ?? throw new InvalidDataException("empty");
            }
            catch (JsonException e)
            {
                throw new InvalidDataException(e.Message);
            }
        }, log);
}
