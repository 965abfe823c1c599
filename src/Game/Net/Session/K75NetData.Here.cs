using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

// Which server this is to the player. Each has accounts of its own, and refuses those of others.
public sealed partial class K75NetData
{
    const string FormerKey = "formerly ", SpellingKey = "spelling ", GuestKey = "device id ", GameKey = "session id ", LastKey = "last server";

    bool isNoGuest; // on his own server, as that has said

    /// <summary>Whether the player is here who he is on his own server. No other may learn what opens his game there.</summary>
    internal static bool IsAtHome => KnownAs == "";

    /// <summary>The key of what belongs to this server. The player's own has no name.</summary>
    internal static string At(string key) => KnownAs is { Length: > 0 } place ? $"{key} {place}" : key;

    /// <summary>What somebody who has a game should know if he is asked all the same who he is: where it is, and how he comes there.</summary>
    public string WhereElse
    {
        get
        {
            // Earlier versions noted no last one, but he has a game there.
            var last = Host.Preferences.GetLasting(LastKey) ?? Host.Preferences.FindKeyFrom(GameKey)?[GameKey.Length..] ?? "";
            var wasElsewhere = last != "" && last != Here;
            // First, since somebody who always plays beside another may forget his server, too.
            return wasElsewhere && Here == "" ? K75Text.Get("title.login.away", Markup.Literal(last))
                : PlayerSetting.Instant.IsSecondPlayer ? K75Text.Get("title.login.second")
                : wasElsewhere ? K75Text.Get("title.login.moved", Markup.Literal(last))
                : K75Text.Get(HasSecondGame() ? "title.login.other" : "title.login.about");
        }
    }

    /// <summary>
    /// Whether the second player has a game on this server, and isn't playing. Who only saw there that he should close both has none,
    /// and would be sent to and fro.
    /// </summary>
    bool HasSecondGame()
    {
        if (PlayerSetting.Instant.SecondPlayer is not { } folder || !Directory.Exists(folder)) return false;
        try
        {
            using var free = FolderLock.Take(folder);
            if (free == null) return false;
            using var kept = new Preferences(Host.Log) { Prefix = Host.Preferences.Prefix };
            kept.Open(folder);
            return kept.Has(SessionKey);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>
    /// Lets the player be at a server whom he was where it stood before: there he has his account. One on his own machine was his
    /// own, unless he has been a guest there.
    /// </summary>
    void MoveFrom((string Address, int Port) former)
    {
        NoteSpelling(former);
        var (here, before) = (Here, Name(former));
        if (ServerSetting.IsThisMachine(former.Address.ToLowerInvariant()) && !Host.Preferences.Has(GuestKey + before)) before = "";
        // It may have moved more than once. Whoever names the place itself takes back what he said.
        if (before != here) before = Host.Preferences.GetLasting(FormerKey + before) ?? before;
        Host.Preferences.SetLasting(FormerKey + here, before == here ? null : before);
    }

    /// <summary>Before the first session, since his own server may have opened after the game.</summary>
    void FindPlace()
    {
        var server = PlayerSetting.Instant.Server;
        NoteSpelling((server.Address, server.Port));
        // If that had opened later, earlier versions took him for a guest there. Who has no other game goes on with that one.
        if (ServerSetting.IsThisMachine(server.Address) && PlayerSetting.Instant.OwnServer.IsThere()) server.IsOwn = HasGame(isOwn: true) || !HasGame(isOwn: false);
        if (server.Former is { } former) MoveFrom(former);

        bool HasGame(bool isOwn)
        {
            server.IsOwn = isOwn;
            return IsLogined;
        }
    }

    /// <summary>
    /// On his own server a player is at home, though he names it as he told his friends. But earlier versions took him for a guest
    /// there, and who has played as one goes on as one: the server knows, whoever has logged out or was refused since. Who has no
    /// name there has only looked in.
    /// </summary>
    /// <returns>Whether it has yet to say if it knows him as the other of the two.</returns>
    bool TriesOtherPlace(rs_check_device_registered_v2 found)
    {
        var (server, own) = (PlayerSetting.Instant.Server, PlayerSetting.Instant.OwnServer);
        var isNew = found.maxcount > 0 && found.nicknames.All(name => name == "") && !KnowsLinked;
        if (!isNew || !Session.IsFirstConnect || Session.Socket.Line.Connection is not { IsWithinMachine: true } || !own.IsThere()) return false;
        if (TakesFormerBack()) return true;
        if (server.IsOwn && (isNoGuest || !Host.Preferences.Has(GuestKey + Name((server.Address, server.Port))))) return false;
        var isLogined = IsLogined;
        server.IsOwn = !server.IsOwn;
        if (isLogined && !IsLogined)
        {
            server.IsOwn = !server.IsOwn; // the server refuses him if it has lost his game, and doesn't begin another
            return false;
        }
        isNoGuest = server.IsOwn;
        return true;
    }

    /// <summary>
    /// Whoever tells his friends where his server was before may have said so himself, though he was never a guest there. Who was
    /// one, and has no other game here, stays one: the server has lost his, and refuses him.
    /// </summary>
    bool TakesFormerBack()
    {
        var (key, isLogined) = (FormerKey + Here, IsLogined);
        if (Host.Preferences.GetLasting(key) is not { } former) return false;
        Host.Preferences.SetLasting(key, null);
        if (isLogined && !IsLogined)
        {
            Host.Preferences.SetLasting(key, former);
            return false;
        }
        PlayerSetting.Instant.Server.Former = null; // the next greeting would bring it back
        return true;
    }

    /// <summary>Earlier versions knew a server by its name as the player had written it. Where he has a game, it keeps that.</summary>
    void NoteSpelling((string Address, int Port) place)
    {
        var written = Written(place);
        if (Host.Preferences.FindKey(GuestKey + written)?[GuestKey.Length..] is { } known && known != written.ToLowerInvariant()
            && Host.Preferences.GetLasting(FormerKey + written.ToLowerInvariant()) == null) Host.Preferences.SetLasting(SpellingKey + written, known);
    }

    static string KnownAs => Here is var here && Host.Current.Preferences.GetLasting(FormerKey + here) is { } former ? former : here;
    static string Here => PlayerSetting.Instant.Server is { IsOwn: false } server ? Name((server.Address, server.Port)) : "";
    static string Name((string Address, int Port) place) => Written(place) is var written && Host.Current.Preferences.GetLasting(SpellingKey + written) is { } known ? known : written.ToLowerInvariant();
    static string Written((string Address, int Port) place) => string.Create(CultureInfo.InvariantCulture, $"{place.Address}:{place.Port}");
}
