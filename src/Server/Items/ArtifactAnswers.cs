using Hourgate.Game;

namespace Hourgate.Server;

sealed class ArtifactAnswers : Workshop
{
    private protected override Inventory Mine => Account.Artifacts;

    internal override void Greet()
    {
        Visitor.Send(Answer(new rq_artifact_list()));
        foreach (var loadout in Loadouts) Visitor.Send(Answer(new rq_artifact_mounted { slot = (sbyte)loadout }));
    }

    public rs_artifact_list Answer(rq_artifact_list _) => new()
    {
        activeslot = (sbyte)Mine.Loadout,
        serialnos = [.. Mine.Items.Select(item => item.Serial)],
        tableindexs = [.. Mine.Items.Select(item => item.Row)],
        levels = [.. Mine.Items.Select(item => (short)item.Level)],
        raretypes = [.. Mine.Items.Select(item => (sbyte)item.Rarity)],
        counts = [.. Mine.Items.Select(item => item.Count)],
    };

    public rs_artifact_mounted Answer(rq_artifact_mounted request) => new() { slot = request.slot, serialnos = Worn(request.slot) };

    public rs_artifact_changemount Answer(rq_artifact_changemount request) =>
        new() { result = (sbyte)PutOn(request.slot, request.serialnos), slot = request.slot, serialnos = request.serialnos };

    public rs_artifact_activeslot Answer(rq_artifact_activeslot request) => new() { slot = Use(request.slot) };

    public rs_artifact_levelup Answer(rq_artifact_levelup request)
    {
        var result = LevelUp(request.serialno, request.curlevel);
        var paid = Currencies(request.serialno);
        return new() { result = (sbyte)result, serialno = request.serialno, curlevel = LevelOf(request.serialno), propertytypes = paid, propertys = Purse(paid) };
    }

    public rs_artifact_promote Answer(rq_artifact_promote request)
    {
        var result = Promote(request.serialno, request.curlevel, request.raretype, request.stuffserialnos);
        return new()
        {
            result = (sbyte)result,
            serialno = request.serialno,
            curlevel = LevelOf(request.serialno),
            raretype = (sbyte)(Mine.Find(request.serialno)?.Rarity ?? 0),
            stuffserialnos = request.stuffserialnos,
            remaincounts = [.. request.stuffserialnos.Select(serial => (short)Math.Min(Mine.Find(serial)?.Count ?? 0, short.MaxValue))],
        };
    }

    public rs_artifact_reset Answer(rq_artifact_reset request)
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

    private protected override UpgradableItem? Look(int row) => K75TableUtil.Instant.GetAllArtifactByIndex(row);
    private protected override int TypeOf(UpgradableItem item) => (int)((Artifact)item).ArtifactType;
    private protected override double LevelPrice(int grade, int level) => GeneralUtils.GetLevelUpCurrencyAmount(grade, level, isEquipment: false);

    private protected override void Tell(HeldItem item) => Visitor.Send(new rs_artifact_add
    {
        activeslot = (sbyte)Mine.Loadout,
        serialno = item.Serial,
        tableindex = item.Row,
        level = (short)item.Level,
        raretype = (sbyte)item.Rarity,
        count = item.Count,
    });
}
