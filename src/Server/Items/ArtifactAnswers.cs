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

    public rs_artifact_list Answer(rq_artifact_list _) => ListAll<rs_artifact_list>();
    public rs_artifact_mounted Answer(rq_artifact_mounted request) => Worn<rs_artifact_mounted>(request);
    public rs_artifact_changemount Answer(rq_artifact_changemount request) => PutOn<rs_artifact_changemount>(request);
    public rs_artifact_activeslot Answer(rq_artifact_activeslot request) => Use<rs_artifact_activeslot>(request);
    public rs_artifact_levelup Answer(rq_artifact_levelup request) => LevelUp<rs_artifact_levelup>(request);

    public rs_artifact_promote Answer(rq_artifact_promote request)
    {
        var answer = Promote<rs_artifact_promote>(request);
        answer.remaincounts = [.. request.stuffserialnos.Select(serial => (short)Math.Min(CountOf(serial), short.MaxValue))];
        return answer;
    }

    public rs_artifact_reset Answer(rq_artifact_reset request) => Reset<rs_artifact_reset>(request);

    private protected override UpgradableItem? Look(int row) => K75TableUtil.Instant.GetAllArtifactByIndex(row);
    private protected override int TypeOf(UpgradableItem item) => (int)((Artifact)item).ArtifactType;
    private protected override double LevelPrice(int grade, int level) => GeneralUtils.GetLevelUpCurrencyAmount(grade, level, isEquipment: false);
    private protected override void Tell(HeldItem item) => Visitor.Send(Describe<rs_artifact_add>(item));
}
