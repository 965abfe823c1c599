using Hourgate.Engine;

namespace Hourgate.Game;

// What the player sees of the field: as far as the party has come.
public sealed partial class MBattleScene
{
    const float FarthestRoot = -630;

    /// <summary>Jumps of so many usual steps are a glide.</summary>
    const float UsualSteps = 20;

    static readonly string[]
        roadSceneries = ["meadow", "autumn", "blossom", "cavern", "desert", "ember", "marsh", "shore", "snow", "temple"],
        dungeonSceneries = ["armoury", "assizes", "parade", "museum", "cellar", "ninth", "ninth", "temple", "temple", "temple"]; // by their numbers
    const string DuelScenery = "arena";

    float usualStep;

    void ResetView()
    {
        usualStep = 0;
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
        var (root, front) = (objRoot!, Group.GetFarMyCharPositionX);
        var to = new Vec3(Math.Clamp(-front, FarthestRoot, 0), root.Position.Y);
        var step = Math.Abs(to.X - root.Position.X);
        var glide = root.Get<TweenPosition>();
        if (glide is { IsPlaying: true }) glide.To = to;
        else if (usualStep > 0 && step > UsualSteps * usualStep)
        {
            var speed = Journey.GetFinalGameSpeedValue();
            var swiftness = Math.Clamp(1 - 0.2f * ((float)Group.GetMyCharFastSpeed - 1), 0.2f, 1);
            TweenPosition.Start(root, swiftness / speed, to);
        }
        else
        {
            root.Position = to;
            if (step > 0) usualStep = (step + usualStep) / 2;
        }
    }
}
