using Hourgate.Engine;

namespace Hourgate.Game;

// The god who climbs along, and what weighs on a floor or helps there.
public sealed partial class K75DGodFloorModel
{
    public CharacterArea SelectGod { get; private set; } = CharacterArea.HUMAN;

    /// <summary>None if the player has no god of that people.</summary>
    public K75CharacterData? CurrGodCharData => Characters.FindGodFromArea(SelectGod);

    /// <summary>By how much the god, the player's items and his purchases multiply the pieces of artifacts.</summary>
    public float RelicBuffRatio
    {
        get
        {
            var items = K75SysEffectManager.Instant.AccountTotal.GetFinalIncreaseOnlyValue(SysEffectType.INCREASE_TOWER_MONEY_AMOUNT);
            var bought = K75ShopUtil.GetShopLevelAmountSupporterPackAddPercent(Products.Relics, decrease: false);
            return (float)items * 0.01f + (bought + (CurrGodCharData?.artifactObtainAmountPercent ?? 0) * 0.01f);
        }
    }

    /// <summary>How high the player has come.</summary>
    public static int HighestFloor => Math.Max(1, Account.MyInfo.topDGodFloorNum);

    /// <summary>The pieces of artifacts that a floor pays with what was bought for them, whoever climbs along.</summary>
    public static double VasesOf(BS_BASE_DESTROY_FLOOR_DATA floor)
    {
        // Floors below the highest one pay a part of what the last won one did.
        var vases = floor.FloorNum == HighestFloor ? floor.ArtifactPieceAmount
            : K75PAM.Instant.DGodBelowTopFloorReilcRatio * (CDestroyFloorData_Manager.Instance.GetInfo(HighestFloor - 1)?.ArtifactPieceAmount ?? 0);
        return K75Formula.Spoils(vases, K75ShopUtil.GetShopLevelAmountSupporterPackAddPercent(Products.Relics, decrease: false));
    }

    public GodSkills GodSkills { get; } = new();

    /// <summary>Seconds that the god can stay, which are more in the tower.</summary>
    public float MaxGodTransTime => K75Formula.GetMaxGodTransformationTime() * (1 + (CurrGodCharData?.destroyGodTime ?? 0) * 0.01f);

    /// <summary>Seconds that he still stays. The battle lowers them while he is there.</summary>
    public float GodRemainTransTime { get; set; } = 30;

    public bool IsGodTransform => GodRemainTransTime > 0;

    /// <summary>A skill of the god's has been used, and rests for some seconds.</summary>
    public readonly Handlers<int, float> dgod_use_god_special_skill = new();

    /// <summary>He has come, or is gone.</summary>
    public readonly Handlers<bool> dgod_god_transformation_status = new();

    /// <summary>What the player has chosen for the floor, and what the floor does to him.</summary>
    public K75DgodBuffInfo FloorBuffInfo { get; private set; }
    public K75DgodBuffInfo FloorDeBuffInfo { get; private set; }

    public void SetSelectGod(CharacterArea god) => SelectGod = god;

    /// <summary>A battle begins: nothing is earned, and nothing used up.</summary>
    public void AssignGodSkill()
    {
        GodSkills.Reset();
        (KillPoint, TimeSaveKillPoint, GodRemainTransTime) = (0, 0, MaxGodTransTime);
        if (CurrFloor is not { tableFloor: { } floor } current) return;
        current.dgodSkillHP.Clear();
        current.dgodSkillHP.AddRange(floor.DGodSkillHPList);
        current.dgodSkillIndex.Clear();
        current.dgodSkillIndex.AddRange(floor.DGodSkillIndexList);
    }

    public void UseGodSpecialSkill(int skillIndex)
    {
        if (GodSkills.UseGodSpecialSkill(CurrGodCharData, skillIndex) is { } seconds) dgod_use_god_special_skill.Call(this, skillIndex, seconds);
    }

    public IReadOnlyList<int> GetValidGodSpecialSkill() => GodSkills.GetValidGodSpecialSkill(CurrGodCharData);

    /// <summary>Lets the god's skills rest while the battle goes on.</summary>
    public void UpdateGodData(float elapsed) => GodSkills.Update(elapsed);

    public void ProcGodTransformation(bool enable)
    {
        GodRemainTransTime = enable ? MaxGodTransTime : 0;
        dgod_god_transformation_status.Call(this, enable);
    }

    public void SetFloorBuff(BS_BASE_SYS_EFFECT? effect, int value) => FloorBuffInfo = new(effect, value);
    public void SetFloorDeBuff(BS_BASE_SYS_EFFECT? effect, int value) => FloorDeBuffInfo = new(effect, value);
    public void ResetFloorDataAllBuff() => (FloorBuffInfo, FloorDeBuffInfo) = (default, default);
}

/// <summary>An effect that holds for a floor of the tower; none by itself.</summary>
public readonly record struct K75DgodBuffInfo(BS_BASE_SYS_EFFECT? sysEffectData, int sysEffectValue);
