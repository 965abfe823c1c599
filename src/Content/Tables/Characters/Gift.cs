using Hourgate.Game;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// What the promotions of a knight bring, each a little more. Its text fills in value and chance; the next one tells
/// what it is about.
/// </summary>
sealed record Gift(int Text, SysEffectType Kind, SysEffectTargetType For, float[] Values, float[]? Chances = null, float Seconds = 0)
{
    // These add up from promotion to promotion.
    public static Gift Health(SysEffectTargetType whom) => new(0, INCREASE_STAMINA, whom, [6, 8, 10, 12, 15]);
    public static Gift Attack(SysEffectTargetType whom) => new(2, INCREASE_ATTACK_ABLITY, whom, [6, 8, 10, 12, 15]);

    /// <summary>Less than for some, or whoever gives it belongs into every party.</summary>
    public static readonly Gift AttackOfAll = new(2, INCREASE_ATTACK_ABLITY, SysEffectTargetType.ALL, [2, 3, 3, 4, 5]);

    // So do the chances of these.
    public static Gift StageJump(float chance) => new(4, STAGE_JUMP, SysEffectTargetType.MY_SELF, [1, 1, 1, 1, 1], [2 * chance, chance, chance, chance, chance]);
    public static readonly Gift GameSpeed = new(6, INCREASE_GAME_SPEED_5X, SysEffectTargetType.MY_SELF, [5, 5, 5, 5, 5], [6, 2, 2, 2, 3]);

    // These may come with the knight's skill: what they do is that of the last promotion.
    public static readonly Gift
        Kneel = new(8, BOWING_ATTACK, SysEffectTargetType.MY_SELF, [10, 20, 30, 40, 50], [15, 5, 5, 5, 5], 3),
        Berserk = new(10, BERSERKER_MODE, SysEffectTargetType.MY_SELF, [20, 30, 40, 50, 60], [20, 5, 5, 5, 5], 8),
        HealingAura = new(12, HP_LEECH_AURA, SysEffectTargetType.MY_SELF, [1, 2, 3, 4, 5], [100, 0, 0, 0, 0], 5);

    /// <summary>The text of those who are never promoted.</summary>
    public const int None = Keys.GiftText + 99;

    /// <summary>What the gift is, for those who don't have it yet.</summary>
    public int Description => Keys.GiftText + Text + 1;

    public void Write(PromotionInfo info, int step)
    {
        info.SysEffect = Keys.Effect(Kind, For);
        info.BuffApplyType = Kind == BOWING_ATTACK ? CharSkillBuffApplyType.ENEMY : CharSkillBuffApplyType.OUR;
        (info.Value, info.Percent, info.LifeTime) = (Values[step], Chances?[step] ?? 0, Seconds);
        info.Nalocalize = info.RewardLocalize = Keys.GiftText + Text;
    }
}
