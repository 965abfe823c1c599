/*
 * Checks how a K75SysEffect gathers bonuses. Final values start at 100 and grow by factors or by
 * sums, as the table row of their effect says, while plain values are kept by effect and target.
 * The constructor puts two rows into the tables before each test, as xUnit makes a new instance
 * for each, and Dispose ends them after it.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.SysEffectTargetType;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Tests.Game;

public sealed class K75SysEffectTests : IDisposable
{
    readonly TestTables tables = new();
    readonly K75SysEffect effects = new();

    public K75SysEffectTests() => tables.Put(
        new BS_BASE_SYS_EFFECT { Index = 1, SysType = INCREASE_STAMINA, MultiplyType = true }, new BS_BASE_SYS_EFFECT { Index = 2, SysType = INCREASE_CRITICAL_RATIO });

    public void Dispose() => tables.Dispose();

    [Fact]
    public void SourcesCompoundOrAddUp()
    {
        // The first type multiplies, 100 × 1.2 × 1.1 = 132, and the second adds, 100 + 20 + 10 =
        // 130. HIDE has no row, so both its calls leave no trace.
        foreach (var type in new[] { INCREASE_STAMINA, INCREASE_CRITICAL_RATIO, HIDE })
        {
            effects.MultiplyOrAddToFinalValue(type, 20);
            effects.MultiplyOrAddToFinalValue(type, 10);
        }
        Assert.Equal(132, effects.GetFinalValue(INCREASE_STAMINA), 1e-9);
        Assert.Equal(130, effects.GetFinalValue(INCREASE_CRITICAL_RATIO));
        Assert.Equal((100, 1, 0), (effects.GetFinalValue(HIDE), effects.GetFinalRatioValue(HIDE), effects.GetFinalIncreaseOnlyValue(HIDE))); // in no table
        Assert.Equal([INCREASE_STAMINA, INCREASE_CRITICAL_RATIO], effects.ActiveEffects);
    }

    [Fact]
    public void ABonusOnAttackIsOneForBothKinds()
    {
        // A bonus on INCREASE_ATTACK_ABLITY is kept under the physical and the magical type, not
        // under its own, so magical gives 5 + 2 = 7. What was added for ALL isn't counted when
        // WOLF is asked for.
        effects.AddValue(INCREASE_ATTACK_ABLITY, ALL, 5);
        effects.AddValue(INCREASE_MAGICAL_ATTACK_ABLITY, ALL, 2);
        Assert.Equal((0, 5, 7, 0), (effects.GetValue(INCREASE_ATTACK_ABLITY, ALL), effects.GetValue(INCREASE_PHYSICAL_ATTACK_ABLITY, ALL),
            effects.GetValue(INCREASE_MAGICAL_ATTACK_ABLITY, ALL), effects.GetValue(INCREASE_MAGICAL_ATTACK_ABLITY, WOLF)));
    }

    [Fact]
    public void ACopyEqualsItsSourceAndAResetForgetsAll()
    {
        effects.AddValue(INCREASE_ATTACK_ABLITY, ALL, 5);
        effects.MultiplyOrAddToFinalValue(INCREASE_STAMINA, 20);
        var copy = GeneralUtils.DeepCopySysEffect(new(), effects);
        // The reset comes before the copy is read, so a copy that shared its values with the
        // source would fail here.
        effects.ResetAll();
        Assert.Equal((5, 120), (copy.GetValue(INCREASE_PHYSICAL_ATTACK_ABLITY, ALL), copy.GetFinalValue(INCREASE_STAMINA)));
        Assert.Equal((0, 100), (effects.GetValue(INCREASE_PHYSICAL_ATTACK_ABLITY, ALL), effects.GetFinalValue(INCREASE_STAMINA)));
        Assert.Empty(effects.ActiveEffects);

        // The same set is filled again and again.
        effects.AddValue(INCREASE_STAMINA, ALL, 3);
        Assert.Equal([INCREASE_STAMINA], effects.ActiveEffects);
    }
}
