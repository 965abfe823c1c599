using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>
/// Keeps the world and each account in a file. What a request changes is on the disk before its answer leaves, so a
/// server that is killed at any moment has lost nothing that a player was told. What can't be kept is undone.
/// </summary>
public sealed class Storage : IDisposable
{
    const string WorldName = "world";

    static readonly JsonSerializerOptions options = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        IgnoreReadOnlyProperties = true, // they follow from the others
    };

    readonly string folder;
    readonly Log log;
    readonly FolderLock mine;
    readonly World world;
    readonly Dictionary<long, Account> accounts = [];
    readonly HashSet<Account> used = [];
    readonly Dictionary<string, byte[]> saved = [];
    bool isWorldUsed;

    public Storage(string folder, Log log)
    {
        (this.folder, this.log) = (folder, log);
        mine = FolderLock.Take(folder) ?? throw new IOException($"{folder}: another server keeps its accounts here");
        try
        {
            world = Read<World>(WorldName) ?? new();
            // A kill may have left only the copy before the last: "player-1001.json.previous".
            foreach (var name in Directory.GetFiles(folder, "player-*").Select(file => Path.GetFileName(file).Split('.')[0]).Distinct())
                if (Read<Account>(name) is { } account) accounts.Add(account.UserId, account);
        }
        catch
        {
            mine.Dispose(); // or nobody could try again
            throw;
        }
    }

    public World World
    {
        get
        {
            isWorldUsed = true;
            return world;
        }
    }

    public IReadOnlyCollection<Account> Accounts => accounts.Values;

    /// <summary>The account to look into only.</summary>
    public Account? Peek(long userId) => accounts.GetValueOrDefault(userId);

    /// <summary>The account to look into or to change.</summary>
    public Account? Find(long userId)
    {
        if (accounts.GetValueOrDefault(userId) is not { } account) return null;
        used.Add(account);
        return account;
    }

    public Account Create()
    {
        // Counted from the accounts themselves: a number that stood elsewhere could be older than they are.
        var account = new Account { UserId = accounts.Keys.DefaultIfEmpty(1000).Max() + 1 };
        accounts.Add(account.UserId, account);
        used.Add(account);
        return account;
    }

    /// <summary>Keeps all that has changed, or throws and keeps none of it.</summary>
    internal void Save()
    {
        var changed = new List<(string Name, byte[] Content)>();
        foreach (var account in used) Compare(NameOf(account), account);
        if (isWorldUsed) Compare(WorldName, world);
        SafeFile.Write([.. changed.Select(file => (PathOf(file.Name), file.Content))]);
        foreach (var (name, content) in changed) saved[name] = content;
        Forget();

        void Compare<T>(string name, T now)
        {
            var content = JsonSerializer.SerializeToUtf8Bytes(now, options);
            if (saved.GetValueOrDefault(name) is not { } before || !before.AsSpan().SequenceEqual(content)) changed.Add((name, content));
        }
    }

    /// <summary>Makes all as it was at the last save.</summary>
    internal void Undo()
    {
        foreach (var account in used)
            if (!Restore(NameOf(account), account)) accounts.Remove(account.UserId);
        if (isWorldUsed && !Restore(WorldName, world)) Copy(new(), world);
        Forget();
    }

    public void Dispose() => mine.Dispose();

    void Forget()
    {
        used.Clear();
        isWorldUsed = false;
    }

    bool Restore<T>(string name, T changed) where T : class
    {
        if (saved.GetValueOrDefault(name) is not { } before) return false;
        Copy(JsonSerializer.Deserialize<T>(before, options)!, changed);
        return true;
    }

    // Into the same object, which others know.
    static void Copy<T>(T from, T to)
    {
        foreach (var property in typeof(T).GetProperties())
            if (property.CanWrite) property.SetValue(to, property.GetValue(from));
    }

    static string NameOf(Account account) => "player-" + account.UserId.ToString(CultureInfo.InvariantCulture);

    string PathOf(string name) => Path.Combine(folder, name + ".json");

    T? Read<T>(string name) where T : class
    {
        var read = SafeFile.Read(PathOf(name), bytes =>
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
        if (read != null) saved[name] = JsonSerializer.SerializeToUtf8Bytes(read, options);
        return read;
    }
}
