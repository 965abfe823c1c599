namespace Hourgate.Game;

/// <summary>The event in which knights are collected.</summary>
public sealed class K75EventCollectCharacterModel : K75Model
{
    public void RequestEventList() => NetworkSession.Instant.On_rq_mission_list();
}
