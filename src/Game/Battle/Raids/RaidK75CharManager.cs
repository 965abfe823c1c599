namespace Hourgate.Game;

/// <summary>The party in a raid. They come one after the other, and whoever falls comes back.</summary>
public sealed class RaidK75CharManager(RaidScene scene) : ArenaParty(scene, new(between: 18, isMixed: true))
{
    const float StartX = -500, SecondsBetween = 0.6f;

    float health = 1; // what upgrades multiply it with

    internal override bool IsDiedOut => false;

    /// <summary>How far the first of them has come.</summary>
    public float FarCharPosX => Highest(StartX, static fighter => fighter.GetPosition().X);
    public float CharFastSpeed => Highest(1, static fighter => (float)fighter.CharAttr.charData.mainStat.totalMoveSpeed);

    internal override void OnState(ArenaState next)
    {
        base.OnState(next);
        if (next == ArenaState.Battle) LineUp(SecondsBetween);
    }

    internal override void UpdateFrame(float elapsed)
    {
        base.UpdateFrame(elapsed);
        if (Raids.UpgradeMultipliers[1] is var now && now == health) return;
        // Those on the field profit at once when the player makes everybody healthier.
        foreach (var own in ActiveCharacters.Select(static fighter => fighter.CharAttr)) (own.totalHp, own.currHp) = (own.totalHp * (now / health), own.currHp * (now / health));
        health = now;
    }

    protected override float StartOf(K75Character fighter) => StartX;

    protected override void Leave(K75Character fighter)
    {
        base.Leave(fighter);
        Send(fighter.CharAttr.charData, K75BattleLogic.GetRespawnWaitTime(Entities, isMyCharacter: true), isBack: true);
    }

    float Highest(float least, Func<K75Character, float> of)
    {
        foreach (var fighter in ActiveCharacters)
            if (!fighter.isDie()) least = Math.Max(least, of(fighter));
        return least;
    }
}
