namespace Hourgate.Game;

/// <summary>What a fighter is worth in the end: its own values, raised by percent points of bonuses, up to their caps.</summary>
public sealed class K75CharacterStat
{
    /// <summary>No chance reaches 100 %: some hits must land, and some must fail.</summary>
    const double HighestPercent = 99;

    public BigDecimal totalDamage;
    public BigDecimal totalHp;
    public double totalAttackSpeed;
    public double totalMoveSpeed;
    public double totalCriticalRatio;
    public double totalCriticalDamage;
    public double totalPhysicalDef;
    public double totalMagicalDef;
    public double totalDecreaseDamage;
    public double totalAvoidRatio;
    public float totalCharacterSkillPercent; // how often it uses its skill in place of an attack

    public void SetTotalAttackSpeed(double value, double sysBuffRatio) =>
        totalAttackSpeed = Math.Min(Raise(value, sysBuffRatio), K75PAM.Instant.MBCharacterMaxAttackSpeed);

    public void SetTotalMoveSpeed(double value, double sysBuffRatio) => totalMoveSpeed = Raise(value, sysBuffRatio);
    public void SetTotalCriticalRatio(double value, double sysBuffRatio) => totalCriticalRatio = Cap(Raise(value, sysBuffRatio));
    public void SetTotalCriticalDamage(double value, double sysBuffRatio) => totalCriticalDamage = Raise(value, sysBuffRatio);
    public void SetTotalCriticalDamageMultiply(double value, double multiplyValue) => totalCriticalDamage = value * multiplyValue;
    public void SetTotalPhysicalDef(double value, double sysBuffRatio) => totalPhysicalDef = Cap(Raise(value, sysBuffRatio));
    public void SetTotalMagicalDef(double value, double sysBuffRatio) => totalMagicalDef = Cap(Raise(value, sysBuffRatio));
    public void SetTotalDecreaseDamage(double value, double sysBuffRatio) => totalDecreaseDamage = Raise(value, sysBuffRatio);
    public void SetTotalAvoidRatio(double value, double sysBuffRatio) => totalAvoidRatio = Cap(Raise(value, sysBuffRatio));

    static double Raise(double value, double percent) => (percent + 100) / 100 * value;

    // 99.5 stays as it is; only what reaches 100 falls back.
    static double Cap(double percent) => percent >= 100 ? HighestPercent : percent;
}
