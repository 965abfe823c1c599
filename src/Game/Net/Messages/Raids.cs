namespace Hourgate.Game;

// Hit points and damage are in their stored form. Arrays of three go by rarity, as long as nothing else is said.

public sealed class rq_guildraid_stat() : XProtocol(0xDF5A);

public sealed class rs_guildraid_stat() : XProtocol(0xDF5B)
{
    public int openraidindex; // a row of the raid levels; 0 if none is open
    public int joincontinentmask; // bit 1 lets the first people in, and so on
    public List<int> immunesyseffects = []; // the first less 1 is what the boss is immune against
    public int remaintime; // seconds, like all times here
    public sbyte myjoincount; // how often the player has fought in this raid
    public sbyte remaintickets;
    public sbyte myticketbuycount; // today
    public short nextticketbuyprice; // not used
    public int[] bosslevels = new int[3];
    public double[] bossmaxhps = new double[3];
    public double[] bossdamages = new double[3];
    public double curbosshp; // of the open raid
    public double maxbosshp;
    public double mydamage;
    public short mydamagerank;
    public sbyte mydeckslot; // not used
    public int[] raidopencoolremained = new int[3]; // until the next may be opened
    public double[] lastbosshps = new double[3]; // when the last raids ended
}

public sealed class rq_guildraid_open() : XProtocol(0xDF5C)
{
    public sbyte opentype; // 1 for the first rarity
}

public sealed class rs_guildraid_open() : XProtocol(0xDF5D)
{
    public sbyte result;
    public int openraidindex;
    public int joincontinentmask;
    public double maxbosshp;
    public List<int> immunesyseffects = []; // not used
    public double bossDamageBuff; // not used
    public double bossHPBuff; // not used
    public double curbosshp; // not used
}

public sealed class rq_guildraid_ranking() : XProtocol(0xDF5E)
{
    public sbyte type; // a rarity, or 3 for the open raid
}

public class rs_guildraid_ranking : XProtocol
{
    public sbyte type;
    public int raidlevelindex; // used for type 3, like the next four
    public short opencount;
    public int lastopentime;
    public int playtime;
    public sbyte result; // -1 while it goes on, 0 lost, 1 won
    public List<long> userids = [];
    public List<int> levels = [];
    public List<string> nicknames = [];
    public List<double> damages = [];

    public rs_guildraid_ranking() : this(0xDF5F) { }
    protected rs_guildraid_ranking(int opcode) : base(opcode) { }
}

public sealed class rq_guildraid_userdeckinfo() : rq_player_party(0xDF60)
{
    public sbyte decktype; // 0 for the open raid, or a rarity plus 1
}

public sealed class rs_guildraid_userdeckinfo() : XProtocol(0xDF61)
{
    public long userid; // not used
    public sbyte decktype; // not used
    public List<int> tableids = [];
    public List<int> dragonstonelevels = [];
    public List<sbyte> promolevels = [];
    public int warriorlevel;
}

public sealed class rq_guildraid_startbattle() : XProtocol(0xDF62)
{
    public int raidindex;
}

public sealed class rs_guildraid_startbattle() : XProtocol(0xDF63)
{
    public sbyte result;
    public double curbosshp;
    public double maxbosshp;
    public int enchantpoint;
    public float enchantgauge; // the part of the next point that is reached
    public sbyte[] enchantlevels = new sbyte[3]; // by kind of upgrade
}

public sealed class rq_guildraid_damage() : XProtocol(0xDF64)
{
    public double damage; // since the last report
    public double period; // seconds since then
}

public sealed class rs_guildraid_damage() : XProtocol(0xDF65)
{
    public sbyte result;
    public double mytotaldamage; // not used
    public double curbosshp;
    public double maxbosshp;
}

public sealed class rq_guildraid_endbattle() : XProtocol(0xDF66);

public sealed class rs_guildraid_endbattle() : rs_guildraid_ranking(0xDF67)
{
    public int openraidindex; // not used
    public sbyte iswin;
    public int elapsedtime; // not used
    public double mytotaldamage; // not used
    public double curbosshp; // not used
    public double maxbosshp; // not used
    public List<int> rewardtypes = []; // not used
    public List<int> rewardamounts = []; // not used
    public int rewardguildcoin; // a consolation
    public sbyte currenttype; // not used
    public sbyte istimeout; // not used
}

public sealed class rq_guildraid_enchant() : XProtocol(0xDF68)
{
    public sbyte type; // 0 attack, 1 hit points, 2 critical damage
}

public sealed class rs_guildraid_enchant() : XProtocol(0xDF69)
{
    public sbyte result;
    public sbyte type;
    public sbyte success; // an upgrade may fail, and still costs its points
    public int newlevel;
    public int enchantpoint;
}

public sealed class rq_guildraid_buyticket() : XProtocol(0xDF6B);

public sealed class rs_guildraid_buyticket() : XProtocol(0xDF6C)
{
    public sbyte result;
    public int reqamount; // not used
    public sbyte remaintickets; // not used
    public sbyte myticketbuycount;
}

public sealed class rq_guild_member_scores() : XProtocol(0xDF6D);

public sealed class rs_guild_member_scores() : XProtocol(0xDF6E)
{
    public List<long> userids = [];
    public List<double> totalScores = [];
    public List<double> weeklyScores = [];
}

public sealed class rs_guild_member_addscore() : XProtocol(0xDF6F)
{
    public long userid;
    public double addscore;
}

public sealed class rq_guildraid_set_userdeckinfo() : XProtocol(0xDF70)
{
    public long userid;
    public sbyte slot; // 0 to 3
    public List<int> tableindices = [];
    public List<sbyte> promolevels = []; // not used
    public List<int> dragonstonelevels = []; // not used
}

public sealed class rs_guildraid_set_userdeckinfo() : XProtocol(0xDF71)
{
    public sbyte result;
}

/// <summary>Not used.</summary>
public sealed class rq_guildraid_ranklist() : XProtocol(0xDF72)
{
    public sbyte type;
    public int start;
    public sbyte count;
}

public sealed class rq_guildraid_addenchantgauge() : XProtocol(0xDF74)
{
    public float incenchantgauge; // since the last report, in parts of a point
}

public sealed class rs_guildraid_addenchantgauge() : XProtocol(0xDF75)
{
    public sbyte result;
    public int enchantpoint;
    public float enchantgauge; // not used
}

public sealed class rq_guildraid_change_deckslot() : XProtocol(0xDF76)
{
    public long userid; // not used
    public sbyte slot;
}

public sealed class rs_guildraid_change_deckslot() : XProtocol(0xDF77)
{
    public sbyte result;
}

public sealed class rq_guildraid_mydeckinfo() : XProtocol(0xDF78);

public sealed class rs_guildraid_mydeckinfo() : XProtocol(0xDF79)
{
    public sbyte knightslot; // the one in use
    public List<int>[] knights = [[], [], [], []]; // by slot
}

/// <summary>Comes unasked when a raid ends.</summary>
public sealed class rs_guildraid_closeraid() : XProtocol(0xDF7A)
{
    public int openraidindex;
    public sbyte iswin;
    public int elapsedtime; // not used
}

public sealed class rq_guildraid_bosshp() : XProtocol(0xDF82);

public sealed class rs_guildraid_bosshp() : XProtocol(0xDF83)
{
    public sbyte result;
    public double curbosshp;
    public double maxbosshp;
}

public sealed class rq_raidstone_double_time() : XProtocol(0xDF8C);

public class rs_raidstone_double_time : XProtocol
{
    public sbyte result;
    public int guildSerial;
    public List<long> userSerials = [];
    public List<int> stonedoubleRemainTimes = [];
    public List<int> stonedoubleStartTimes = []; // above 0 while stones count double

    public rs_raidstone_double_time() : this(0xDF8D) { }
    protected rs_raidstone_double_time(int opcode) : base(opcode) { }
}

public sealed class rq_raidstone_double_chagetime() : XProtocol(0xDF8E);

public sealed class rs_raidstone_double_changetime() : rs_raidstone_double_time(0xDF8F);

public sealed class rq_guildraid_tickettimer() : XProtocol(0xDF90);

public sealed class rs_guildraid_tickettimer() : XProtocol(0xDF91)
{
    public sbyte ticketcount; // 10 at most
    public int remaintime; // until there is one more
    public int period; // not used
}
