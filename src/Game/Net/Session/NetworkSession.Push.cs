namespace Hourgate.Game;

// News for players whose game isn't running.
public sealed partial class NetworkSession
{
    public void On_rq_register_push(string token) => Ask(new rq_register_push { registeredId = token, osType = (sbyte)Device.OperatingSystem });
    public void On_rq_unregister_push() => Ask(new rq_unregister_push());

    /// <summary>What the player wants at night, as it was last sent.</summary>
    public sbyte? WantedNightBlock { get; private set; }

    public void On_rq_push_nightblock(bool isAllowed)
    {
        WantedNightBlock = Flag(!isAllowed);
        Ask(new rq_push_nightblock { userid = Account.userid, block = WantedNightBlock.Value });
    }
}
