using Hourgate.Engine;

namespace Hourgate.Game;

public enum K75BattleType { MainBattle, DungeonBattle, PvPBattle, DGodBattle, RaidBattle }

/// <summary>How far the player has come, and what he fights.</summary>
public sealed partial class K75GameModel : K75Model
{
    /// <summary>So many stages are a stretch. The last of them has its boss.</summary>
    public const int StretchLength = 50;

    const int SingleReports = 5;

    int playStage = 1, heroLevel = 1;
    int singleReports; // since the last lobby info
    int winsBehind; // in a row, on stages before that on which this life began
    SceneType currScene;
    float sceneTime;

    /// <summary>Where this life began, as the server says.</summary>
    public int FirstStage { get; private set; } = 1;

    /// <summary>Where the player stands on the road. What he reaches is reported to the server.</summary>
    public int PlayStage
    {
        get => playStage;
        set
        {
            playStage = value;
            ReportStage();
        }
    }

    public int HeroLevel
    {
        get => heroLevel;
        set
        {
            heroLevel = value;
            if (isLocalDataLoaded) local.SaveHeroLevel(value);
        }
    }

    /// <summary>Whether the player is still shown what he had better do next.</summary>
    public bool IsNewcomer => heroLevel < K75PAM.Instant.GuideMaxLevel;

    /// <summary>Whether the hero is reborn, but the battle of his old life still runs.</summary>
    public bool IsLifeOver { get; private set; }

    /// <summary>The stage from which on a rebirth gives the hero his next level; none at his last.</summary>
    public int? NextLevelStage => K75TableUtil.Instant.dicNextLevelStage.TryGetValue(heroLevel + 1, out var stage) ? stage : null;

    public int DungeonLevel { get; private set; } = 1;
    public int DGodLevel { get; private set; } = 1;

    /// <summary>The hero's level before it was last set, for those who show what has changed.</summary>
    public int BeforeRebirthHeroLevel { get; private set; } = 1;

    /// <summary>The stage of which the popups of a rebirth speak, also when the new life has begun.</summary>
    public int BeforeRebirthPlayStage;

    /// <summary>The row of the dungeon's floor that is fought.</summary>
    public int PlayDungeonStage;

    /// <summary>Whose sounds developers test.</summary>
    public int soundTestCharId = 5001;

    /// <summary>Whether the server has announced that it will close.</summary>
    public bool isMaintenanceMessage;

    /// <summary>The place where the battle goes on: dungeons and duels are fought on the stage too.</summary>
    public K75BattleType BattleType;

    /// <summary>What is fought on the stage.</summary>
    public K75BattleType MainBattleType;

    /// <summary>Whether the player has logged in elsewhere, which ends this session.</summary>
    public bool DuplicateLogin { get; private set; }

    /// <summary>Whether the account was last played on another device.</summary>
    public bool sessionDeviceChange { get; private set; }

    /// <summary>Whether the battle on the stage stands still, as under a popup that speaks of it.</summary>
    public bool MainBattlePause { get; private set; }

    /// <summary>
    /// Whether the server has said what the last absence brought. Until then it isn't told of gold and stages, which
    /// would count as its own.
    /// </summary>
    public bool RecieveOfflineReward { get; private set; }

    public OfflineRewardInfo OfflineRewardInfoData { get; } = new();

    /// <summary>Stages that wait for the next report of gold, and when each was reached, in seconds since the start.</summary>
    public List<int> StageProgressInfoList { get; } = [];
    public List<int> StageProgressInfoTimeList { get; } = [];

    /// <summary>The player goes on from this stage. Answers that only set it don't call this.</summary>
    public readonly Handlers<int> ml_change_play_stage_event = new();
    public readonly Handlers ml_change_Inc_play_stage = new(), ml_change_Dec_play_stage = new();

    public bool IsRaidBattle => BattleType == K75BattleType.RaidBattle;

    /// <summary>Which of the totals of lasting bonuses hold for the battle that is fought.</summary>
    public K75SysEffectFinalType ConvertSysEffectFinalType => (BattleType, MainBattleType) switch
    {
        (K75BattleType.DGodBattle, _) => K75SysEffectFinalType.DGod,
        (K75BattleType.RaidBattle, _) => K75SysEffectFinalType.Raid,
        (_, K75BattleType.DungeonBattle) => K75SysEffectFinalType.Dungeon,
        (_, K75BattleType.PvPBattle) => K75SysEffectFinalType.PvP,
        _ => K75SysEffectFinalType.Story,
    };

    /// <summary>Whether the battle is the one that never ends, and not one in a dungeon, the tower or another place.</summary>
    public bool IsOnRoad => ConvertSysEffectFinalType == K75SysEffectFinalType.Story;

    /// <summary>What the hero's level multiplies everybody's damage and hit points with.</summary>
    public double BonusKnightStatByHeroLevelRatio => (BonusKnightStatByHeroLevel + 100) / 100;

    /// <summary>Percent that it adds to the hit points of those who fight near.</summary>
    public float MeleeHpPercentByHeroLevel => (float)GeneralUtils.BonusMeleeHpByHeroLevel(HeroLevel);

    // What it adds besides, in percent, and what it added before it was last set.
    public string BonusGoldAmountByHeroLevel => GoldBonus(HeroLevel);
    public double BonusKnightStatByHeroLevel => GeneralUtils.BonusKnightStatByHeroLevel(HeroLevel);
    public double BonusMedalAmountByHeroLevel => GeneralUtils.BonusMedalAmountByHeroLevel(HeroLevel);
    public double BonusCoreAmountByHeroLevel => GeneralUtils.BonusCoreAmountByHeroLevel(HeroLevel);
    public double BonusCityDecreaseAmountByHeroLevel => GeneralUtils.BonusCityDecreaseAmountByHeroLevel(HeroLevel);
    public string BeforeBonusGoldAmountByHeroLevel => GoldBonus(BeforeRebirthHeroLevel);
    public double BeforeBonusKnightStatByHeroLevel => GeneralUtils.BonusKnightStatByHeroLevel(BeforeRebirthHeroLevel);
    public double BeforeBonusMedalAmountByHeroLevel => GeneralUtils.BonusMedalAmountByHeroLevel(BeforeRebirthHeroLevel);
    public double BeforeBonusCoreAmountByHeroLevel => GeneralUtils.BonusCoreAmountByHeroLevel(BeforeRebirthHeroLevel);
    public double BeforeBonusCityDecreaseAmountByHeroLevel => GeneralUtils.BonusCityDecreaseAmountByHeroLevel(BeforeRebirthHeroLevel);

    public void PauseGame() => MainBattlePause = true;
    public void ResumeGame() => MainBattlePause = false;
    public void ForceServerSyncEnable() => DuplicateLogin = true;
    public bool IsBossFloor() => PlayStage % StretchLength == 0;

    /// <summary>A stage is won, and perhaps some more are skipped.</summary>
    public void IncPlayStage(int stageCount)
    {
        if (PlayerSetting.StaticServerType == PlayerSetting.ServerTypes.Live && stageCount > K75PAM.Instant.MBIncMaxStageCount) stageCount = 1;
        // Lives begin where untrained knights lose every battle. Whoever wins again comes back ever faster.
        winsBehind = PlayStage < FirstStage ? winsBehind + 1 : 0;
        stageCount = Math.Max(stageCount, Math.Min(winsBehind, FirstStage - PlayStage));
        var next = Math.Min(PlayStage + stageCount, K75PAM.Instant.MBMaxStageCount);
        // Who fell back to the very beginning returns to where his life began.
        PlayStage = next <= 5 ? Math.Max(next, FirstStage) : next;
        UpdatePlayStageEvent();
        ml_change_Inc_play_stage.Call(this);
    }

    public void DecPlayStage(int stageCount)
    {
        winsBehind = 0;
        PlayStage = Math.Max(PlayStage - stageCount, K75PAM.Instant.MBStageStartTableIndex);
        UpdatePlayStageEvent();
        ml_change_Dec_play_stage.Call(this);
    }

    /// <summary>Begins the new life, once the battle of the old one is over.</summary>
    public void RebirthPlayStage()
    {
        IsLifeOver = false;
        PlayStage = FirstStage;
        UpdatePlayStageEvent();
    }

    public void UpdatePlayStageEvent() => ml_change_play_stage_event.Call(this, PlayStage);

    public void ClearStageProgressInfoList()
    {
        StageProgressInfoList.Clear();
        StageProgressInfoTimeList.Clear();
    }

    public override void Initialize()
    {
        Session.EventDisconnected.Add(() =>
        {
            RecieveOfflineReward = sessionDeviceChange = serverKnowsBetter = false;
            ReportStage(); // the last report may not have arrived
        });
        Shop.EventChangeSupporterPackage.Add(OnChangeSupporterPackage);
        Money.money_initialize_event.Add(OnPurse);
    }

    public override void ResourceLoadComplete()
    {
        LoadLocalData();
        UpdatePlayStageEvent();
    }

    public override void UpdateFrame(float elapsed)
    {
        if (currScene == SceneType.LobbyScene && BattleType == K75BattleType.MainBattle)
        {
            UpdateGod(elapsed);
            UpdateSpeed(elapsed);
            UpdateExtraSkills(elapsed);
        }
        ReportSpeed(elapsed);
        sceneTime += elapsed;
    }

    public override void ChangeScene(SceneType scene) => (currScene, sceneTime) = (scene, 0);

    public override void OnApplicationPause(bool paused)
    {
        if (paused) Leave();
        else if (IsOnline)
        {
            // No pause has said so before a sleep, and a stage that is won now would undo those of the night.
            RecieveOfflineReward = false;
            Session.On_rq_offline_reward();
        }
    }

    public override void OnApplicationQuit() => Leave();

    /// <summary>The player may not come back: what he has won by now must be safe.</summary>
    void Leave()
    {
        ReferenceManager.Instant.PayDropValue.Call(this);
        Estates.ReportGold();
        RecieveOfflineReward = false;
        SaveData();
    }

    void ReportStage()
    {
        if (IsLifeOver || !isLocalDataLoaded) return;
        // The game may be closed, or end otherwise, before the server hears of it.
        if (!RecieveOfflineReward || !IsOnline || Session.IsDue<rq_warrior_rebirth>()) local.SaveStage(LifeName, PlayStage);
        else if (K75PAM.Instant.UseGoldSyncV2 && singleReports >= SingleReports) KeepStageForReport();
        else
        {
            Session.On_rq_stage_no(PlayStage);
            singleReports++;
            ClearStageProgressInfoList();
        }
    }

    static string GoldBonus(int heroLevel) =>
        K75CommonUtil.GetUIDisplay1000Mark(K75Formula.GetGoldObtainByHeroLevelRatio(heroLevel), DamagePointType.Point2, needOnlyNaturalNum: false);

    /// <summary>The next report of gold tells where the player is.</summary>
    internal void KeepStageForReport()
    {
        if (IsLifeOver || !isLocalDataLoaded) return;
        StageProgressInfoList.Add(PlayStage);
        StageProgressInfoTimeList.Add((int)Host.Current.Clock.Time);
    }
}

/// <summary>What went on while the player was away.</summary>
public sealed class OfflineRewardInfo
{
    public sbyte packetResult;
    public bool isNew; // the player hasn't been told of it
    public int progresstime; // seconds
    public int startstageno;
    public int endstageno;
    public short safeboxchargecount;
    public int progressspeed; // percent
    public BigDecimal goldoutput;
    public BigDecimal totalGold;
    public int ChestKey; // keys of the road
}
