using Hourgate.Engine;

namespace Hourgate.Game;

// Who this device is to the server, kept from run to run, and the key of the present connection.
public sealed partial class K75NetData
{
    static string DeviceKey => At("device id");
    static string SessionKey => At("session id");
    static string LoginTypeKey => At("Login_Type_Key");
    static string LinkedKey => At("linked");

    // The name that opened the game before it was linked, or does so since.
    static string OtherSessionKey => At("other session id");
    static string OtherTypeKey => At("other login type");

    readonly uint[] keyHandShake = [0, 0, .. PlayerSetting.Instant.Server.KeyWords];

    string found = "";
    bool triesOtherName;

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

    public void UnRegisterSessionID()
    {
        Host.Preferences.Delete(SessionKey);
        Host.Preferences.Delete(OtherSessionKey);
    }

    /// <summary>0 for a guest, 1 and 2 for accounts that the player has elsewhere.</summary>
    public byte GetLoginType() => (byte)(LoginType | LoginType >> 8);

    public void SetLoginType(int value)
    {
        LoginType = value << 8;
        if (value != 0 && !HasOpened(value)) Host.Preferences.SetLasting(LinkedKey, $"{Linked}{value}");
    }

    /// <summary>
    /// The kind of account for which the server may begin a new game: only at the first time after its player has signed in. Else it
    /// refuses whom it doesn't know, as after a backup was put back, and he can say what he wants.
    /// </summary>
    public byte GetNewLoginType() => (byte)(LoginType > byte.MaxValue ? LoginType : 0);

    /// <summary>The kind of account is in the second byte. What is in the first, the server is told, also by earlier versions: they had it there.</summary>
    int LoginType
    {
        get => Host.Preferences.Get(LoginTypeKey, 0);
        set => Host.Preferences.Set(LoginTypeKey, value);
    }

    /// <summary>Whether an account has ever opened a game on this device, whoever plays now.</summary>
    public bool KnowsLinked => Linked != "";

    /// <summary>Whether one of this kind has. Earlier versions noted of both only "yes".</summary>
    public bool HasOpened(int type) => Linked == "yes" || Linked.Contains($"{type}");

    static string Linked => Host.Current.Preferences.GetLasting(LinkedKey) ?? "";

    /// <summary>Whether the last game that opened on this device is another than that of an account.</summary>
    /// <param name="id">As <see cref="ISignIn.Id"/> has it.</param>
    public bool HasOtherGame(string id) => found != "" && found != PlayerSetting.Instant.NameHere(id);

    /// <summary>Opens the game of somebody's account from now on.</summary>
    /// <inheritdoc cref="HasOtherGame"/>
    public void UseAccount(int type, string id)
    {
        UnRegisterSessionID();
        SetLoginType(type);
        LoginType |= type;
        RegisterSessionID(PlayerSetting.Instant.NameHere(id));
    }

    /// <summary>Somebody's account opens the present game from now on.</summary>
    public void Link(int type, List<sbyte> id) => Rename(Decipher(id), type);

    /// <summary>Takes the game's other name: a backup of the server may know only that. False if neither opens it.</summary>
    bool TryOtherName()
    {
        if (Stored(OtherSessionKey) is not { Length: > 0 } other) return false;
        Rename(other, Host.Preferences.Get(OtherTypeKey, 0));
        return triesOtherName = !triesOtherName;
    }

    void Rename(string name, int type)
    {
        Host.Preferences.Set(OtherSessionKey, Stored(SessionKey));
        Host.Preferences.Set(OtherTypeKey, GetLoginType());
        RegisterSessionID(name);
        SetLoginType(type);
    }

    public List<sbyte> Encipher(string text) => XTEASTRING.EncodeString(text, keyHandShake);

    /// <summary>Nothing if it makes no sense, as when the server has other key words than this client.</summary>
    public string Decipher(List<sbyte> enciphered)
    {
        var text = XTEASTRING.DecodeAsString(enciphered, keyHandShake);
        return text.Contains('\uFFFD') ? "" : text;
    }

    string Stored(string key) => Host.Preferences.Get(key, "");
}
