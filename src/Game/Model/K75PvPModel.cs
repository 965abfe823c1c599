namespace Hourgate.Game;

/// <summary>The duels against other players.</summary>
public sealed class K75PvPModel : K75Model
{
    /// <summary>The opponent's fighters by their rows, in his order.</summary>
    public readonly OrderedDictionary<int, K75CharacterData> DicOpponentCharacterData = [];

    /// <summary>Whom the player fights, or has fought last.</summary>
    public long OpponentID;

    public void PvPInfo(rs_pvp_info answer) => NotYet(answer);
    public void PvPBattleStart(rs_pvp_battle_start answer) => NotYet(answer);
    public void PvPBattleEnd(rs_pvp_battle_end answer) => NotYet(answer);
    public void PvPChallengePurchase(rs_pvp_battle_buy answer) => NotYet(answer);
    public void PvPSeasonReset(rs_pvp_season_reset answer) => NotYet(answer);
}
