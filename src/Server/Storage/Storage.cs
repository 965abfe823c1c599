using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Hourgate.Engine;

namespace Hourgate.Server;

/// <summary>
/// Keeps the world and each account in a file. What a request changes is on the disk before its answer leaves, so a
/// server that is killed at any moment has lost nothing that a player was told.
/// </summary>
public sealed class Storage
{
    static readonly JsonSerializerOptions options = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
    };

    readonly string folder;
    readonly Log log;
    readonly Dictionary<long, Account> accounts = [];
    readonly HashSet<Account> used = [];
    readonly Dictionary<string, byte[]> saved = [];

    public Storage(string folder, Log log)
    {
        (this.folder, this.log) = (folder, log);
        Folders.CreatePrivate(folder);
        World = Read<World>("world") ?? new();
        foreach (var file in Directory.GetFiles(folder, "player-*.json"))
            if (Read<Account>(Path.GetFileNameWithoutExtension(file)) is { } account) accounts.Add(account.UserId, account);
    }

    public World World { get; }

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

    internal void Save()
    {
        foreach (var account in used) Write(NameOf(account), account);
        used.Clear();
        Write("world", World);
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

    void Write<T>(string name, T content)
    {
        var bytes = JsonSerializer.SerializeToUtf8Bytes(content, options);
        if (saved.GetValueOrDefault(name) is { } before && before.AsSpan().SequenceEqual(bytes)) return;
        SafeFile.Write(PathOf(name), bytes);
        saved[name] = bytes;
    }
}
