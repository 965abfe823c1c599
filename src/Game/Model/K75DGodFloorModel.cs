namespace Hourgate.Game;

/// <summary>How high the player stands in the tower.</summary>
public sealed class K75DGodFloorModel : K75Model
{
    /// <summary>By how much the god who climbs along multiplies the pieces of artifacts.</summary>
    public float RelicBuffRatio { get; private set; } = 1;

    public void Net_rs_dgod_info(rs_dgod_info answer) => NotYet(answer);
    public void Net_rs_dgod_challenge_start(rs_dgod_challenge_start answer) => NotYet(answer);
    public void Net_rs_dgod_challenge_end(rs_dgod_challenge_end answer) => NotYet(answer);
    public void Net_rs_dgod_challenge_buy(rs_dgod_challenge_buy answer) => NotYet(answer);
    public void Net_rs_dgod_season_reset(rs_dgod_season_reset answer) => NotYet(answer);
}
