namespace Hourgate.Game;

/// <summary>The player's guild, and all that he has seen of others.</summary>
public sealed class K75GuildModel : K75Model
{
    /// <summary>0 without a guild.</summary>
    public int MyGuildSerial { get; private set; }

    // The player's own rebirth points, with or without a guild.
    public double MyWeeklyRebirthPoint, MyTotalRebirthPoint;

    public void SetMyGuildSerial(int serial) => MyGuildSerial = serial;
}
