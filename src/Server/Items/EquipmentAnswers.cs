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

    public rs_equipment_list Answer(rq_equipment_list _) => ListAll<rs_equipment_list>();
    public rs_equipment_mounted Answer(rq_equipment_mounted request) => Worn<rs_equipment_mounted>(request);
    public rs_equipment_changemount Answer(rq_equipment_changemount request) => PutOn<rs_equipment_changemount>(request);
    public rs_equipment_activeslot Answer(rq_equipment_activeslot request) => Use<rs_equipment_activeslot>(request);
    public rs_equipment_levelup Answer(rq_equipment_levelup request) => LevelUp<rs_equipment_levelup>(request);

    public rs_equipment_promote Answer(rq_equipment_promote request)
    {
        var answer = Promote<rs_equipment_promote>(request);
        answer.remaincounts = [.. request.stuffserialnos.Select(CountOf)];
        return answer;
    }

    public rs_equipment_reset Answer(rq_equipment_reset request) => Reset<rs_equipment_reset>(request);

    private protected override UpgradableItem? Look(int row) => K75TableUtil.Instant.GetAllEquipmentByIndex(row);
    private protected override int TypeOf(UpgradableItem item) => (int)((Equipment)item).EquipmentType;
    private protected override double LevelPrice(int grade, int level) => GeneralUtils.GetLevelUpCurrencyAmount(grade, level, isEquipment: true);
    private protected override void Tell(HeldItem item) => Visitor.Send(Describe<rs_equipment_add>(item));
}
