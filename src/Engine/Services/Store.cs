using System.Text.Json;

namespace Hourgate.Engine;

public sealed record StoreProduct(string Id, string Price, string Currency, string Name);

/// <summary>Data and signature prove a purchase to the game server; both are empty where it failed.</summary>
public sealed record StorePurchase(string Product, string Data, string Signature, StoreError Error = StoreError.None);

public enum StoreError { None, Cancelled, Failed, Owned }

/// <summary>
/// Sells for real money. A purchase belongs to the player until the game server has credited it and it is used up;
/// one that a lost connection left open comes back through <see cref="Unused"/>.
/// </summary>
public interface IStore
{
    bool IsOpen { get; }
    void Open(string key, Action<bool> done);

    /// <summary>Answers with none for an unknown product.</summary>
    void Describe(string product, Action<StoreProduct?> done);
    void Buy(string product, Action<StorePurchase> done);
    void Unused(Action<IReadOnlyList<StorePurchase>> done);
    void UseUp(string data);
}

/// <summary>Gives everything away, and keeps what wasn't credited yet in the preferences.</summary>
public sealed class FreeStore(Host host) : IStore
{
    /// <summary>Proves to a server only that the purchase was free.</summary>
    public const string Signature = "free";

    const string Key = "StorePurchases";

    public bool IsOpen { get; private set; }

    string[] Purchases
    {
        get => host.Preferences.Get<string[]>(Key, []);
        set => host.Preferences.Set(Key, value);
    }

    public void Open(string key, Action<bool> done) => host.Post(() =>
    {
        IsOpen = true;
        done(true);
    });

    public void Describe(string product, Action<StoreProduct?> done) => host.Post(() => done(new(product, "0.00", "", product)));

    public void Buy(string product, Action<StorePurchase> done)
    {
        var data = JsonSerializer.Serialize(new Receipt(Guid.NewGuid().ToString("N"), product));
        Purchases = [.. Purchases, data];
        host.Post(() => done(new(product, data, Signature)));
    }

    public void Unused(Action<IReadOnlyList<StorePurchase>> done)
    {
        var unused = Purchases.Select(data => new StorePurchase(JsonSerializer.Deserialize<Receipt>(data)!.productId, data, Signature)).ToArray();
        host.Post(() => done(unused));
    }

    public void UseUp(string data) => Purchases = [.. Purchases.Where(purchase => purchase != data)];

    // Spelt as in the receipts of real stores, which the game looks into.
    sealed record Receipt(string orderId, string productId);
}
