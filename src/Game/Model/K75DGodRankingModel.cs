namespace Hourgate.Game;

/// <summary>The ranking of the tower.</summary>
public sealed class K75DGodRankingModel : K75Model
{
    public void Net_rs_dst_ranklist(rs_dst_ranklist answer) => NotYet(answer);
}
