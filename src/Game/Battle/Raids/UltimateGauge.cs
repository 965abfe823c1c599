namespace Hourgate.Game;

/// <summary>The anger of a raid's boss. Time feeds it, and all that he does. When it runs over he lets it out.</summary>
public sealed class UltimateGauge(BS_BASE_RAID_LEVEL_INFO level)
{
    const int ASecond = 0, ASkill = 1, AFailedUpgrade = 5; // of what feeds it

    double charge;

    /// <summary>From 0 to 1, and over.</summary>
    public float Fullness => level.UltimateMaxGauge > 0 ? (float)(charge / level.UltimateMaxGauge) : 0;
    public bool isFull => Fullness > 1;

    /// <param name="seconds">By the clock: he doesn't get angrier because the player is in a hurry.</param>
    public void Update(float seconds) => charge += level.UltimateChardeAttr[ASecond] * seconds;

    public void AddCharge(K75SkillType skill)
    {
        // The third special skill is how he lets it out.
        if (skill == K75SkillType.Special3) charge = 0;
        else charge += level.UltimateChardeAttr[ASkill + (int)skill];
    }

    public void AddChargeBuffUpgradeFail() => charge += level.UltimateChardeAttr[AFailedUpgrade];
}
