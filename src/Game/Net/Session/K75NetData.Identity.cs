using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

// Who this device is to the server, kept from run to run, and the key of the present connection.
public sealed partial class K75NetData
{
    static string DeviceKey => At("device id");
    static string SessionKey => At("session id");
    static string LoginTypeKey => At("Login_Type_Key");
    static string LinkedKey => At("linked");

    const string FormerKey = "formerly ";

    readonly uint[] keyHandShake = [0, 0, .. PlayerSetting.Instant.Server.KeyWords];

    string found = "";

    /// <summary>The enciphered session id of the account that the server found for this device.</summary>
    public List<sbyte> RestoreSessionKey
    {
        get => Encipher(found);
        set => found = Decipher(value); // the next connection has another key
    }

    /// <summary>How many devices that account has, and may have.</summary>
    public short RegCount { get; private set; }
    public short MaxCount { get; private set; }

    /// <summary>Whether an account was chosen on this device.</summary>
    public bool IsLogined => Stored(SessionKey) != "";

    /// <summary>The key of this connection: two words are the server's, two are known to both ends.</summary>
    public uint[] GetXTeaKey() => keyHandShake;

    public void SetHandShakeKey(uint key1, uint key2) => (keyHandShake[0], keyHandShake[1]) = (key1, key2);

    public List<sbyte> GetEncryptedDeviceID() => Encipher(Stored(DeviceKey));
    public List<sbyte> GetEncryptedSessionID() => Encipher(Stored(SessionKey));

    public void RegisterDeviceID(List<sbyte> enciphered) => Host.Preferences.Set(DeviceKey, Decipher(enciphered));
    public void RegisterSessionID(List<sbyte> enciphered) => RegisterSessionID(Decipher(enciphered));
    public void RegisterSessionID(string plain) => Host.Preferences.Set(SessionKey, plain);

    /// <summary>Takes the account that the server found for this device.</summary>
    public void RestoreSessionID() => RegisterSessionID(found);

    public void UnRegisterSessionID() => Host.Preferences.Delete(SessionKey);

    /// <summary>0 for a guest, 1 and 2 for accounts that the player has elsewhere.</summary>
    public byte GetLoginType() => (byte)Host.Preferences.Get(LoginTypeKey, 0);
    public void SetLoginType(int value)
    {
        Host.Preferences.Set(LoginTypeKey, value);
        if (value != 0) Host.Preferences.SetLasting(LinkedKey, "yes");
    }

    /// <summary>Whether an account has ever opened a game on this device, whoever plays now.</summary>
    public bool KnowsLinked => Host.Preferences.GetLasting(LinkedKey) != null;

    /// <summary>Opens the game of somebody's account from now on.</summary>
    /// <param name="id">As <see cref="ISignIn.Id"/> has it.</param>
    public void UseAccount(int type, string id)
    {
        SetLoginType(type);
        RegisterSessionID(PlayerSetting.Instant.NameHere(id));
    }

    public List<sbyte> Encipher(string text) => XTEASTRING.EncodeString(text, keyHandShake);

    /// <summary>Nothing if it makes no sense, as when the server has other key words than this client.</summary>
    public string Decipher(List<sbyte> enciphered)
    {
        var text = XTEASTRING.DecodeAsString(enciphered, keyHandShake);
        return text.Contains('\uFFFD') ? "" : text;
    }

    /// <summary>Each server has accounts of its own, and refuses those of others. The player's own has no name.</summary>
    internal static string At(string key)
    {
        var here = Here;
        var place = Host.Current.Preferences.GetLasting(FormerKey + here) ?? here;
        return place == "" ? key : $"{key} {place}";
    }

    /// <summary>
    /// Lets the player be at a server whom he was where it stood before: there he has his account. One on his own machine was his
    /// own, unless he has been a guest there.
    /// </summary>
    public void MoveFrom((string Address, int Port) former)
    {
        var (here, before) = (Here, Name(former));
        if (ServerSetting.IsThisMachine(former.Address) && !Host.Preferences.Has($"device id {before}")) before = "";
        // It may have moved more than once. Whoever names the place itself takes back what he said.
        if (before != here) before = Host.Preferences.GetLasting(FormerKey + before) ?? before;
        Host.Preferences.SetLasting(FormerKey + here, before == here ? null : before);
    }

    static string Here => PlayerSetting.Instant.Server is { IsOwn: false } server ? Name((server.Address, server.Port)) : "";
    static string Name((string Address, int Port) place) => string.Create(CultureInfo.InvariantCulture, $"{place.Address.ToLowerInvariant()}:{place.Port}");

    string Stored(string key) => Host.Preferences.Get(key, "");
}
