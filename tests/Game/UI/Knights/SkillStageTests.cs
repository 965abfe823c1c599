using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class SkillStageTests : GameTest
{
    /// <summary>Whoever wants to see an attack sees it land, however the dice fall.</summary>
    [Fact]
    public void NobodyDodgesWhatIsOnlyShown()
    {
        JukeBox.Instant.Load();
        var stage = Build("node - +UIPanel +SkillStage").Get<SkillStage>()!;
        var struck = 0;
        for (var times = 0; times < 200; times++)
        {
            stage.SetData(SampleParty.Knight(17).table!, K75SkillType.Normal);
            stage.Perform();
            for (var frames = 0; frames < 100; frames++)
            {
                host.Step();
                if (!stage.Node.GetAllBelow<Figure>().Exists(figure => figure.Shine > 0)) continue;
                struck++;
                break;
            }
        }
        Assert.Equal(200, struck);
    }

    /// <summary>King Osric's ride goes past whoever stands too near, if its place is wrong. Hrodd's snow stuns, which looks different.</summary>
    [Theory]
    [InlineData(52, "hit idle")]
    [InlineData(3, "hit stun")]
    public void WhoeverIsStruckReels(int knight, string plays)
    {
        JukeBox.Instant.Load();
        var stage = Build("node - +UIPanel +SkillStage").Get<SkillStage>()!;
        stage.SetData(SampleParty.Knight(knight).table!, K75SkillType.Active);
        var played = new List<string>();
        stage.Node.GetAllBelow<Figure>()[1].Started.Add(played.Add);
        stage.Perform();
        host.Run(2);
        Assert.Equal(plays.Split(' '), played.Distinct());
    }
}
