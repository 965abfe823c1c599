/*
 * Declares the messages with which a client reads and changes the two kinds of item: rq classes
 * ask, rs classes tell. Abstract bases hold the shared fields, and the sealed classes below them
 * supply the opcode and, in a few cases, a list of their own. The high byte of an opcode tells the
 * kind, 0x33 for equipment and 0x34 for artifacts, while the low byte is the same for both. A
 * reply has the number after its request, as 0x3305 and 0x3306. Code that takes a base type can
 * serve both kinds.
 */
namespace Hourgate.Game;

// Equipment and artifacts, whose messages are the same but for the width of a count and a list that one request leaves
// out. The player has an item once, with further copies; all counts include the item itself. There are five loadouts,
// called slots here, of which one is active.

public sealed class rq_equipment_list() : XProtocol(0x3301);
public sealed class rq_artifact_list() : XProtocol(0x3401);

/// <summary>
/// One item is spread over the five lists, so they must be filled and read in step: with
/// serialnos[2] go tableindexs[2], levels[2], raretypes[2] and counts[2].
/// </summary>
public abstract class rs_item_list(int opcode) : XProtocol(opcode)
{
    public byte order;
    public sbyte activeslot;
    public List<long> serialnos = [];
    public List<int> tableindexs = [];
    public List<short> levels = [];
    public List<sbyte> raretypes = []; // promotion ranks
    public List<int> counts = [];
}

public sealed class rs_equipment_list() : rs_item_list(0x3302);
public sealed class rs_artifact_list() : rs_item_list(0x3402);

/// <summary>
/// There is room for a single slot, so reading all five loadouts takes five exchanges.
/// </summary>
public abstract class rq_item_mounted(int opcode) : XProtocol(opcode)
{
    public sbyte slot;
}

public sealed class rq_equipment_mounted() : rq_item_mounted(0x3303);
public sealed class rq_artifact_mounted() : rq_item_mounted(0x3403);

public abstract class rs_item_mounted(int opcode) : XProtocol(opcode)
{
    public sbyte slot;
    public List<long> serialnos = [];
}

public sealed class rs_equipment_mounted() : rs_item_mounted(0x3304);
public sealed class rs_artifact_mounted() : rs_item_mounted(0x3404);

public abstract class rq_item_changemount(int opcode) : XProtocol(opcode)
{
    public sbyte slot;
    public List<long> serialnos = []; // one, which takes the place of what was worn there
}

public sealed class rq_equipment_changemount() : rq_item_changemount(0x3305);
public sealed class rq_artifact_changemount() : rq_item_changemount(0x3405);

public abstract class rs_item_changemount(int opcode) : XProtocol(opcode)
{
    public sbyte result;
    /// <summary>
    /// Repeated from the request, so that the receiver can tell which loadout the serials belong to
    /// without remembering what it asked.
    /// </summary>
    public sbyte slot;
    public List<long> serialnos = [];
}

public sealed class rs_equipment_changemount() : rs_item_changemount(0x3306);
public sealed class rs_artifact_changemount() : rs_item_changemount(0x3406);

public abstract class rq_item_activeslot(int opcode) : XProtocol(opcode)
{
    public sbyte slot;
}

public sealed class rq_equipment_activeslot() : rq_item_activeslot(0x3309);
public sealed class rq_artifact_activeslot() : rq_item_activeslot(0x3409);

public abstract class rs_item_activeslot(int opcode) : XProtocol(opcode)
{
    public sbyte slot;
}

public sealed class rs_equipment_activeslot() : rs_item_activeslot(0x330A);
public sealed class rs_artifact_activeslot() : rs_item_activeslot(0x340A);

public abstract class rq_item_levelup(int opcode) : XProtocol(opcode)
{
    public long serialno;
    public short curlevel;
    /// <summary>
    /// Runs parallel to propertys: the amount at index 1 is in the currency at index 1.
    /// </summary>
    public List<sbyte> propertytypes = [];
    public List<double> propertys = []; // the price, in each of the currencies
}

public sealed class rq_equipment_levelup() : rq_item_levelup(0x330B);
public sealed class rq_artifact_levelup() : rq_item_levelup(0x340B);

public abstract class rs_item_levelup(int opcode) : XProtocol(opcode)
{
    public sbyte result;
    public long serialno;
    public short curlevel; // the new level
    public List<sbyte> propertytypes = [];
    /// <summary>
    /// These are balances, not prices, so a receiver sets them in place of its own and must not
    /// subtract them.
    /// </summary>
    public List<double> propertys = []; // what the player has now
}

public sealed class rs_equipment_levelup() : rs_item_levelup(0x330C);
public sealed class rs_artifact_levelup() : rs_item_levelup(0x340C);

public abstract class rq_item_promote(int opcode) : XProtocol(opcode)
{
    public long serialno;
    public short curlevel;
    public sbyte raretype;
    public List<long> stuffserialnos = []; // whose copies are used up
}

public sealed class rq_equipment_promote() : rq_item_promote(0x330D);
public sealed class rq_artifact_promote() : rq_item_promote(0x340D);

public abstract class rs_item_promote(int opcode) : XProtocol(opcode)
{
    public sbyte result;
    public long serialno;
    public short curlevel;
    public sbyte raretype; // the new rank
    public List<long> stuffserialnos = [];
}

public sealed class rs_equipment_promote() : rs_item_promote(0x330E)
{
    /// <summary>
    /// Parallel to stuffserialnos. A 1 means that the item is left without further copies. The list
    /// stands here and not in the base because its element type differs, so code holding an
    /// rs_item_promote must cast to reach it.
    /// </summary>
    public List<int> remaincounts = [];
}

public sealed class rs_artifact_promote() : rs_item_promote(0x340E)
{
    /// <summary>
    /// The narrower count: a short ends at 32767.
    /// </summary>
    public List<short> remaincounts = [];
}

public abstract class rq_item_reset(int opcode) : XProtocol(opcode)
{
    public long serialno;
    public short curlevel;
    public List<sbyte> propertytypes = [];
    public List<double> refundpropertys = [];
}

public sealed class rq_equipment_reset() : rq_item_reset(0x330F)
{
    public List<double> propertys = []; // what the player has
}

public sealed class rq_artifact_reset() : rq_item_reset(0x340F);

/// <summary>
/// Three lists share an index here: propertytypes names the currency, refundpropertys what came
/// back in it, and propertys the balance. The artifact reply has the balances too, though its
/// request sends none.
/// </summary>
public abstract class rs_item_reset(int opcode) : XProtocol(opcode)
{
    public sbyte result;
    public long serialno;
    public short curlevel; // the new level
    public List<sbyte> propertytypes = [];
    public List<double> refundpropertys = [];
    public List<double> propertys = []; // what the player has now
}

public sealed class rs_equipment_reset() : rs_item_reset(0x3310);
public sealed class rs_artifact_reset() : rs_item_reset(0x3410);

/// <summary>
/// Has the fields of one row of rs_item_list as single values, and no request of its own. A count
/// of 1 is the item without further copies.
/// </summary>
public abstract class rs_item_add(int opcode) : XProtocol(opcode)
{
    public sbyte activeslot;
    public long serialno;
    public int tableindex;
    public short level;
    public sbyte raretype;
    public int count;
}

public sealed class rs_equipment_add() : rs_item_add(0x3312);
public sealed class rs_artifact_add() : rs_item_add(0x3412);
