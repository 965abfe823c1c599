namespace Hourgate.Game;

public sealed class rq_guildraid_stat() : XProtocol(0xDF5A);

public sealed class rs_guildraid_stat() : XProtocol(0xDF5B)
{
    public int openraidindex; // raid level index of the open raid; 0 when none is open
    public int joincontinentmask; // area mask of the open raid
    public List<int> immunesyseffects = []; // the open raid boss's immunity: the first element minus 1 is a stat-effect type
    public int remaintime; // seconds the open raid stays open
    public sbyte myjoincount; // the player's entries into the open raid
    public sbyte remaintickets; // raid tickets held
    public sbyte myticketbuycount; // tickets bought today
    public short nextticketbuyprice; // price of the next ticket
    public int[] bosslevels = new int[3]; // boss level per rarity
    public double[] bossmaxhps = new double[3]; // boss maximum health per rarity
    public double[] bossdamages = new double[3]; // boss damage per rarity
    public double curbosshp; // the open raid boss's current health
    public double maxbosshp; // its maximum health
    public double mydamage; // the player's damage score in the open raid
    public short mydamagerank; // the player's damage rank
    public sbyte mydeckslot; // not read
    public int[] raidopencoolremained = new int[3]; // seconds before each rarity can be opened again
    public double[] lastbosshps = new double[3]; // boss health per rarity at the end of its last raid
}

public sealed class rq_guildraid_open() : XProtocol(0xDF5C)
{
    public sbyte opentype; // rarity plus 1: 1 rare, 2 epic, 3 legendary
}

public sealed class rs_guildraid_open() : XProtocol(0xDF5D)
{
    public sbyte result;
    public int openraidindex; // raid level index of the raid opened
    public int joincontinentmask; // area mask
    public double maxbosshp; // the boss's maximum health; the boss starts at full health
    public List<int> immunesyseffects = []; // not read
    public double bossDamageBuff; // not read
    public double bossHPBuff; // not read
    public double curbosshp; // not read
}

public sealed class rq_guildraid_ranking() : XProtocol(0xDF5E)
{
    public sbyte type; // ranking list type
}

public class rs_guildraid_ranking : XProtocol
{
    public sbyte type; // ranking list type
    public int raidlevelindex; // raid level index of the raid ranked; read for type 3
    public short opencount; // times that raid was opened
    public int lastopentime; // time of its last opening
    public int playtime; // its play time
    public sbyte result; // its outcome: -1 in progress, 0 lost, 1 won
    public List<long> userids = []; // ranked guild members
    public List<int> levels = []; // their levels, parallel
    public List<string> nicknames = []; // parallel
    public List<double> damages = []; // their damage scores, parallel

    public rs_guildraid_ranking() : this(0xDF5F) { }
    protected rs_guildraid_ranking(int opcode) : base(opcode) { }
}

public sealed class rq_guildraid_userdeckinfo() : XProtocol(0xDF60)
{
    public long userid; // the ranked member
    public sbyte decktype; // the ranking list type being viewed
}

public sealed class rs_guildraid_userdeckinfo() : XProtocol(0xDF61)
{
    public long userid; // not read
    public sbyte decktype; // not read
    public List<int> tableids = []; // knight table indices of that member's deck
    public List<int> dragonstonelevels = []; // parallel
    public List<sbyte> promolevels = []; // parallel
    public int warriorlevel; // the member's hero level
}

public sealed class rq_guildraid_startbattle() : XProtocol(0xDF62)
{
    public int raidindex; // raid level index of the open raid
}

public sealed class rs_guildraid_startbattle() : XProtocol(0xDF63)
{
    public sbyte result;
    public double curbosshp; // boss's current health
    public double maxbosshp; // its maximum
    public int enchantpoint; // upgrade points the player holds
    public float enchantgauge; // progress towards the next upgrade point, as a fraction of the attacks needed for one point
    public sbyte[] enchantlevels = new sbyte[3]; // the player's level of each upgrade type
}

public sealed class rq_guildraid_damage() : XProtocol(0xDF64)
{
    public double damage; // damage the player's knights dealt to the boss since the last report
    public double period; // seconds since the last report
}

public sealed class rs_guildraid_damage() : XProtocol(0xDF65)
{
    public sbyte result;
    public double mytotaldamage; // the player's total damage in this raid
    public double curbosshp; // boss's current health as the server counts it
    public double maxbosshp;
}

public sealed class rq_guildraid_endbattle() : XProtocol(0xDF66);

public sealed class rs_guildraid_endbattle() : rs_guildraid_ranking(0xDF67)
{
    public int openraidindex; // not read
    public sbyte iswin; // 1: the boss was defeated
    public int elapsedtime; // not read
    public double mytotaldamage; // not read
    public double curbosshp; // not read
    public double maxbosshp; // not read
    public List<int> rewardtypes = []; // not read
    public List<int> rewardamounts = []; // not read
    public int rewardguildcoin; // guild coins granted when the boss was not defeated
    public sbyte currenttype; // not read
    public sbyte istimeout; // not read
}

public sealed class rq_guildraid_enchant() : XProtocol(0xDF68)
{
    public sbyte type; // upgrade type
}

public sealed class rs_guildraid_enchant() : XProtocol(0xDF69)
{
    public sbyte result;
    public sbyte type; // upgrade type
    public sbyte success; // 1: the upgrade succeeded
    public int newlevel; // that upgrade's level now
    public int enchantpoint; // upgrade points left
}

public sealed class rq_guildraid_buyticket() : XProtocol(0xDF6B);

public sealed class rs_guildraid_buyticket() : XProtocol(0xDF6C)
{
    public sbyte result;
    public int reqamount; // not read
    public sbyte remaintickets; // not read
    public sbyte myticketbuycount; // tickets bought today
}

public sealed class rq_guild_member_scores() : XProtocol(0xDF6D);

public sealed class rs_guild_member_scores() : XProtocol(0xDF6E)
{
    public List<long> userids = []; // guild members
    public List<double> totalScores = []; // total scores, parallel
    public List<double> weeklyScores = []; // weekly scores, parallel
}

public sealed class rs_guild_member_addscore() : XProtocol(0xDF6F)
{
    public long userid; // a guild member
    public double addscore; // score to add to the member's weekly score
}

public sealed class rq_guildraid_set_userdeckinfo() : XProtocol(0xDF70)
{
    public long userid; // the player's own user id
    public sbyte slot; // deck slot
    public List<int> tableindices = []; // knight table indices of the deck, in deck order
    public List<sbyte> promolevels = []; // always empty
    public List<int> dragonstonelevels = []; // always empty
}

public sealed class rs_guildraid_set_userdeckinfo() : XProtocol(0xDF71)
{
    public sbyte result; // not read
}

/// <summary>The client has no sender for it and no response to it.</summary>
public sealed class rq_guildraid_ranklist() : XProtocol(0xDF72)
{
    public sbyte type;
    public int start;
    public sbyte count;
}

public sealed class rq_guildraid_addenchantgauge() : XProtocol(0xDF74)
{
    public float incenchantgauge; // attacks counted since the last report divided by the attacks needed for one upgrade point
}

public sealed class rs_guildraid_addenchantgauge() : XProtocol(0xDF75)
{
    public sbyte result;
    public int enchantpoint; // upgrade points the player holds now
    public float enchantgauge; // not read
}

public sealed class rq_guildraid_change_deckslot() : XProtocol(0xDF76)
{
    public long userid; // always 0
    public sbyte slot; // deck slot to make active
}

public sealed class rs_guildraid_change_deckslot() : XProtocol(0xDF77)
{
    public sbyte result; // not read
}

public sealed class rq_guildraid_mydeckinfo() : XProtocol(0xDF78);

public sealed class rs_guildraid_mydeckinfo() : XProtocol(0xDF79)
{
    public sbyte knightslot; // active deck slot
    public List<int>[] knights = [[], [], [], []]; // four counted lists, one per deck slot 0 to 3: knight table indices
}

/// <summary>The server sends it unasked when the open raid ends.</summary>
public sealed class rs_guildraid_closeraid() : XProtocol(0xDF7A)
{
    public int openraidindex; // raid level index of the raid that closed
    public sbyte iswin; // 1: the boss was defeated
    public int elapsedtime; // not read
}

public sealed class rq_guildraid_bosshp() : XProtocol(0xDF82);

public sealed class rs_guildraid_bosshp() : XProtocol(0xDF83)
{
    public sbyte result;
    public double curbosshp;
    public double maxbosshp; // the open raid boss's health
}

public sealed class rq_raidstone_double_time() : XProtocol(0xDF8C);

public class rs_raidstone_double_time : XProtocol
{
    public sbyte result;
    public int guildSerial; // the guild
    public List<long> userSerials = []; // its members
    public List<int> stonedoubleRemainTimes = []; // seconds of the member's raid-stone double buff left, parallel
    public List<int> stonedoubleStartTimes = []; // start of the buff, parallel; greater than 0 means the buff is active

    public rs_raidstone_double_time() : this(0xDF8D) { }
    protected rs_raidstone_double_time(int opcode) : base(opcode) { }
}

public sealed class rq_raidstone_double_chagetime() : XProtocol(0xDF8E);

public sealed class rs_raidstone_double_changetime() : rs_raidstone_double_time(0xDF8F);

public sealed class rq_guildraid_tickettimer() : XProtocol(0xDF90);

public sealed class rs_guildraid_tickettimer() : XProtocol(0xDF91)
{
    public sbyte ticketcount; // raid tickets held, at most 10
    public int remaintime; // seconds until the next ticket
    public int period; // not read
}
