/*
 * Declares the messages that sign a device up for push news or off again, put users into groups,
 * send news and block it at night. Registering, unregistering and the night block are paired with
 * a reply that has a result.
 */
namespace Hourgate.Game;

public sealed class rq_register_push() : XProtocol(0x0E01)
{
    public string registeredId = ""; // the token under which news find this device
    public sbyte osType;
}

public sealed class rs_register_push() : XProtocol(0x0E02)
{
    public sbyte result;
}

/// <summary>
/// Has no fields, so the message itself does not say which token is to go.
/// </summary>
public sealed class rq_unregister_push() : XProtocol(0x0E03);

public sealed class rs_unregister_push() : XProtocol(0x0E04)
{
    public sbyte result;
}

public sealed class rq_send_push() : XProtocol(0x0E06)
{
    public long userid;
    public int groupid;
    public byte badge;
    public string sound = "";
    public int timeafter;
    public string message = "";
}

public sealed class rq_register_push_group() : XProtocol(0x0E07)
{
    public long userid;
    public int groupid;
}

public sealed class rq_unregister_push_group() : XProtocol(0x0E08)
{
    public long userid;
    public int groupid;
}

public sealed class rq_push_nightblock() : XProtocol(0x0E09)
{
    public long userid;
    public sbyte block; // 1 for no news at night
}

public sealed class rs_push_nightblock() : XProtocol(0x0E0A)
{
    public sbyte result;
    /// <summary>
    /// Lets the receiver set its switch from the reply alone.
    /// </summary>
    public sbyte block;
}

public sealed class rq_cross_promotion() : XProtocol(0x0E0B)
{
    public string adid = "";
}
