/*
 * Holds the player's account number, id and nickname, all filled from the server's answer that
 * opens a session.
 */
using System.Globalization;

namespace Hourgate.Game;

/// <summary>Who the player is to the server.</summary>
public sealed class K75AccountModel : K75Model
{
    public long userid;
    public string accountNum = "";
    public string nickname = "";

    public void SetAccountInfo(rs_open_session answer)
    {
        var identity = K75NetData.Instant;
        accountNum = identity.Decipher(answer.memberno);
        // Text that is no number sets userid to 0, even over an earlier id, and raises no error.
        _ = long.TryParse(identity.Decipher(answer.userid), CultureInfo.InvariantCulture, out userid);
        nickname = answer.nickname;
    }

    public void Net_rs_set_sns_account(rs_set_sns_account answer) => NotYet(answer);
}
