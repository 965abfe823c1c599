using Hourgate.Engine;

namespace Hourgate.Game;

// The god of the road. He was to come for a while when his stone is full, but never does: the hero goes on alone and uses
// his skills. Stone, time and the change itself are counted and saved all the same, and show nowhere.
public sealed partial class K75GameModel
{
    bool isAutoGodTrans;

    /// <summary>Whether the god's skills are used without the player's asking.</summary>
    public bool IsAutoGodTrans
    {
        get => isAutoGodTrans;
        set
        {
            isAutoGodTrans = value;
            if (isLocalDataLoaded) local.SaveAutoGodTrans(value);
        }
    }

    /// <summary>What the god's stone has gathered.</summary>
    public float GodStoneCore { get; set; }

    /// <summary>How full that makes it, up to 1.</summary>
    public float GetGodStoneFillAmount() => isLocalDataLoaded ? GodStoneCore / CGodLvUpData_Manager.Instance.GetInfo(1)!.MaxGodStoneCore : 0;

    /// <summary>Seconds that the god stays.</summary>
    public float GodTransTime { get; private set; }

    public GodSkills GodSkills { get; } = new();

    /// <summary>The god has come, or is gone. The latter is told in each frame without a god.</summary>
    public readonly Handlers<bool> ml_god_transformation_status = new();

    /// <summary>The god's stone is full. Told once, when the game knows what this device has kept.</summary>
    public readonly Handlers ml_god_core_full = new();

    /// <summary>A skill of the god's has been used, and rests for some seconds.</summary>
    public readonly Handlers<int, float> ml_use_god_special_skill = new();

    /// <summary>Not in the very first moment of the scene, when the fighters aren't there yet.</summary>
    public bool isCanGodTransformation => currScene == SceneType.LobbyScene && sceneTime > 0.1f;

    /// <summary>Whether he comes unasked: to dungeons and duels always, to the road if the player leaves that to him.</summary>
    public bool isCanAutoGodTransformation => isCanGodTransformation && (MainBattleType != K75BattleType.MainBattle || IsAutoGodTrans);

    public void ProcGodTransformation()
    {
        (GodStoneCore, GodTransTime) = (0, K75Formula.GetMaxGodTransformationTime());
        GodSkills.Reset();
        ml_god_transformation_status.Call(this, true);
        SaveData();
    }

    public void UseGodSpecialSkill(int index)
    {
        if (GodSkills.UseGodSpecialSkill(Characters.GodCharData, index) is { } seconds) ml_use_god_special_skill.Call(this, index, seconds);
    }

    /// <summary>Battles in the tower and raids have gods of their own: that of the road leaves, its gauge stays as it is.</summary>
    public void DGodForceDisableGod() => GodTransTime = 0;

    void UpdateGod(float elapsed)
    {
        GodTransTime = Math.Max(0, GodTransTime - elapsed);
        if (GodTransTime == 0) ml_god_transformation_status.Call(this, false);
        GodSkills.Update(elapsed);
    }
}
