using Hourgate.Engine;

namespace Hourgate.Game;

// What the player sees of the field: as far as the party has come.
public sealed partial class MBattleScene
{
    const float FarthestRoot = -630;

    /// <summary>Over more than so many usual steps it glides, and sooner to somebody else who is first now.</summary>
    const float UsualSteps = 20, StepsToAnother = 3;

    static readonly string[]
        roadSceneries = ["meadow", "autumn", "blossom", "cavern", "desert", "ember", "marsh", "shore", "snow", "temple"],
        dungeonSceneries = ["armoury", "assizes", "parade", "museum", "cellar", "ninth", "ninth", "temple", "temple", "temple"]; // by their numbers
    const string DuelScenery = "arena";

    K75Character? followed;
    float usualStep; // of one whom it follows

    void ResetView()
    {
        (followed, usualStep) = (null, 0);
        TweenPosition.Start(objRoot!, 0, Vec3.Zero).JumpToEnd();
        Backdrop!.Scenery = Journey.MainBattleType switch
        {
            K75BattleType.PvPBattle => DuelScenery,
            K75BattleType.DungeonBattle => dungeonSceneries.ElementAtOrDefault(Dungeons.PlayDungeonInfoIndex - 1) ?? Backdrop.Scenery,
            _ => roadSceneries[Host.Random.Next(roadSceneries.Length)],
        };
    }

    /// <summary>Keeps the first of the party in the middle, as far as the field reaches.</summary>
    void FollowParty()
    {
        var (root, first) = (objRoot!, Group.First);
        var to = new Vec3(Math.Clamp(-Group.GetFarMyCharPositionX, FarthestRoot, 0), root.Position.Y);
        var glide = root.Get<TweenPosition>() is { IsPlaying: true } playing ? playing : null;
        var step = Math.Abs(to.X - (glide?.To ?? root.Position).X);
        var isAnother = first != followed;
        followed = first;
        if (usualStep > 0 && step > (isAnother ? StepsToAnother : UsualSteps) * usualStep)
        {
            var speed = Journey.GetFinalGameSpeedValue();
            var swiftness = Math.Clamp(1 - 0.2f * ((float)Group.GetMyCharFastSpeed - 1), 0.2f, 1);
            TweenPosition.Start(root, swiftness / speed, to);
        }
        else if (glide != null) glide.To = to;
        else
        {
            root.Position = to;
            if (step > 0 && !isAnother) usualStep = (step + usualStep) / 2;
        }
    }
}
