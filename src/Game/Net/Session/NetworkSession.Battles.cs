namespace Hourgate.Game;

// The doors to dungeons, duels, the tower and raids. The party is in one place at a time, from the request until the road goes on.
public sealed partial class NetworkSession
{
    /// <summary>Whether the party may set out now, or fight once more in the tower or raid where it is. Without a line the player is told.</summary>
    public bool MayFight(K75BattleType battle) =>
        (Journey.IsOnRoad || Journey.BattleType == battle) && !IsTaken(Place.Battle) && MayPay();

    bool Fight(K75BattleType battle, XProtocol request) => MayFight(battle) && Buy(request, Place.Battle);
}
