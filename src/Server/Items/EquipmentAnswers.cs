using Hourgate.Game;

namespace Hourgate.Server;

sealed class EquipmentAnswers : Workshop
{
    private protected override Inventory Mine => Account.Equipment;

    internal override void Greet()
    {
        Visitor.Send(Answer(new rq_equipment_list()));
        foreach (var loadout in Loadouts) Visitor.Send(Answer(new rq_equipment_mounted { slot = (sbyte)loadout }));
    }

    public rs_equipment_list Answer(rq_equipment_list _) => new()
    {
        activeslot = (sbyte)Mine.Loadout,
        serialnos = [.. Mine.Items.Select(item => item.Serial)],
        tableindexs = [.. Mine.Items.Select(item => item.Row)],
        levels = [.. Mine.Items.Select(item => (short)item.Level)],
        raretypes = [.. Mine.Items.Select(item => (sbyte)item.Rarity)],
        counts = [.. Mine.Items.Select(item => item.Count)],
    };

    public rs_equipment_mounted Answer(rq_equipment_mounted request) => new() { slot = request.slot, serialnos = Worn(request.slot) };

    public rs_equipment_changemount Answer(rq_equipment_changemount request) =>
        new() { result = (sbyte)PutOn(request.slot, request.serialnos), slot = request.slot, serialnos = request.serialnos };

    public rs_equipment_activeslot Answer(rq_equipment_activeslot request) => new() { slot = Use(request.slot) };

    public rs_equipment_levelup Answer(rq_equipment_levelup request)
    {
        var result = LevelUp(request.serialno, request.curlevel);
        var paid = Currencies(request.serialno);
        return new() { result = (sbyte)result, serialno = request.serialno, curlevel = LevelOf(request.serialno), propertytypes = paid, propertys = Purse(paid) };
    }

    public rs_equipment_promote Answer(rq_equipment_promote request)
    {
        var result = Promote(request.serialno, request.curlevel, request.raretype, request.stuffserialnos);
        return new()
        {
            result = (sbyte)result,
            serialno = request.serialno,
            curlevel = LevelOf(request.serialno),
            raretype = (sbyte)(Mine.Find(request.serialno)?.Rarity ?? 0),
            stuffserialnos = request.stuffserialnos,
            remaincounts = [.. request.stuffserialnos.Select(serial => Mine.Find(serial)?.Count ?? 0)],
        };
    }

    public rs_equipment_reset Answer(rq_equipment_reset request)
    {
        var result = Reset(request.serialno, request.curlevel, out var refund);
        var paid = Currencies(request.serialno);
        return new()
        {
            result = (sbyte)result,
            serialno = request.serialno,
            curlevel = LevelOf(request.serialno),
            propertytypes = paid,
            refundpropertys = [.. paid.Select(_ => refund)],
            propertys = Purse(paid),
        };
    }

    private protected override UpgradableItem? Look(int row) => K75TableUtil.Instant.GetAllEquipmentByIndex(row);
    private protected override int TypeOf(UpgradableItem item) => (int)((Equipment)item).EquipmentType;
    private protected override double LevelPrice(int grade, int level) => GeneralUtils.GetLevelUpCurrencyAmount(grade, level, isEquipment: true);

    private protected override void Tell(HeldItem item) => Visitor.Send(new rs_equipment_add
    {
        activeslot = (sbyte)Mine.Loadout,
        serialno = item.Serial,
        tableindex = item.Row,
        level = (short)item.Level,
        raretype = (sbyte)item.Rarity,
        count = item.Count,
    });
}
