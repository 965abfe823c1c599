using Hourgate.Engine;

namespace Hourgate.Game;

// Who this device is to the server, kept from run to run, and the key of the present connection.
public sealed partial class K75NetData
{
    static string DeviceKey => At("device id");
    static string SessionKey => At("session id");
    static string LoginTypeKey => At("Login_Type_Key");
    static string LinkedKey => At("linked");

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

    string Stored(string key) => Host.Preferences.Get(key, "");
}
