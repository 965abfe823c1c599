/*
 * Turns the stage being played into two displays: a panel about the resistance of a stage boss,
 * and a row of labels with the debuffs of dungeon bosses. A stage change and each enabling both
 * lead to CheckBossImmune, which looks the boss up in the game tables and maps its effect types to
 * texts and icons through two dictionaries. An effect type missing there counts as nothing to
 * show. The panel then switches between an open and a folded face, driven by a timer and by taps
 * that are counted in the preferences.
 */
using Hourgate.Engine;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

/// <summary>
/// What the boss of every hundredth stage resists, what hurts it, and what it does to those it hits; in a dungeon only
/// the last. It folds by itself, and a tap unfolds it.
/// </summary>
public sealed class BossImmunity : Listener
{
    /// <summary>What works, with its picture, and what doesn't.</summary>
    sealed record Resistance(string Title, string Works, string WorksIcon, string Fails);

    /// <summary>
    /// Apart from the icons these are text keys. Opposites mirror each other: "21101" works against
    /// physical resistance and fails against magical. NONE has no entry, and that is what hides the
    /// panel.
    /// </summary>
    static readonly Dictionary<SysEffectType, Resistance> resistances = new()
    {
        [PHYSICAL_DAMAGE_RESIST] = new("21000", "21101", "ui_icon_basic_type_magical", "21100"),
        [MAGICAL_DAMAGE_RESIST] = new("21001", "21100", "ui_icon_basic_type_physical", "21101"),
        [CRITICAL_DAMAGE_ONLY] = new("21004", "21104", "ui_icon_basic_type_critical", "21105"),
        [MELEE_DAMAGE_RESIST] = new("21002", "21103", "ui_icon_basic_range", "21102"),
        [RANGE_DAMAGE_RESIST] = new("21003", "21102", "ui_icon_basic_melee", "21103"),
        [HUMAN_DAMAGE_RESIST] = new("21005", "immunity.others", "globe", "20002"),
        [VELISH_DAMAGE_RESIST] = new("21006", "immunity.others", "globe", "20003"),
        [WEREWOLF_DAMAGE_RESIST] = new("21007", "immunity.others", "globe", "20004"),
    };

    /// <summary>
    /// A type without an entry makes BuffOf return null: the panel then falls back to text "21217",
    /// a dungeon label disappears.
    /// </summary>
    static readonly Dictionary<SysEffectType, string> buffs = new()
    {
        [HEALING] = "21200", [DOT_DAMAGE] = "21201", [POISON_DAMAGE] = "21218", [STUN_ATTACK] = "21202", [SILENCE_ATTACK] = "21203",
        [KNOCKBACK_ATTACK] = "21204", [SLOW_ATTACK] = "21205", [BLIND_ATTACK] = "21206", [CONFUSION_ATTACK] = "21207", [FREEZING_ATTACK] = "21208",
        [CURSE_ATTACK] = "21209", [PARALYSIS_ATTACK] = "21210", [BOWING_ATTACK] = "21210", [DECREASE_PHYSICAL_DEFENSE] = "21211",
        [DECREASE_MAGICAL_DEFENSE] = "21212", [DECREASE_ATTACK_ABLITY] = "21213", [DECREASE_STAMINA] = "21214", [DECREASE_DAMAGE_DECLINE] = "21215",
        [DEBUFF_OFF] = "21216",
    };

    Routine? folding;
    int pulses; // of the arrow, since the boss came

    // Bound by name from the layout.
    public Node? immuneInfoObj, nonTouchedObj, touchedObj, tapHint;
    public UILabel? noneTouchedExplainLabel, possibleLabel, impossibleLabel, bossBuffLabel;
    public UISprite? possibleIcon, impossibleIcon;
    public TweenPosition? arrow;
    public UILabel[] dungeonBuffs = [];

    static K75PAM Pam => K75PAM.Instant;

    /// <summary>
    /// Kept in the preferences, so the tap hint stays away in later sessions too once it has been
    /// used up.
    /// </summary>
    int ClickCount
    {
        get => Host.Preferences.Get("ImmuneInfoClickCount", 0);
        set => Host.Preferences.Set("ImmuneInfoClickCount", value);
    }

    protected override void OnCreated() => Events.Add(Journey.ml_change_play_stage_event, CheckBossImmune);
    /// <summary>
    /// The stage may not change after enabling, so the current one is read here, which also unfolds
    /// the panel and starts its timer anew.
    /// </summary>
    protected override void OnEnabled() => CheckBossImmune(Journey.PlayStage);

    void CheckBossImmune(int stage)
    {
        var place = Journey.MainBattleType;
        // Comes before the early return, so that old dungeon labels are cleared on stages without
        // a panel too.
        ShowDungeonBuffs(place == K75BattleType.DungeonBattle);
        var row = place == K75BattleType.MainBattle && stage % 100 == 0 ? CStageInfo_Manager.Instance.GetInfo(stage) : null;
        // Stage 500 is looked up by immune_sysEffectIndex, stage 300 by BossImmuneSysEffect, and
        // stage 301 has no row and gives NONE.
        var resisted = row == null ? NONE : ResistedOn(row);
        var resistance = resistances.GetValueOrDefault(resisted);
        immuneInfoObj.Show(resistance != null);
        if (resistance == null) return;

        noneTouchedExplainLabel.SetText(K75Text.Get(resistance.Title));
        possibleLabel.SetText(K75Text.Get("21600", K75Text.Get(resistance.Works)));
        impossibleLabel.SetText(K75Text.Get("21601", K75Text.Get(resistance.Fails)));
        possibleIcon.SetSprite(resistance.WorksIcon);
        impossibleIcon.SetSprite(K75CharacterUtil.GetResistedIconType(resisted));
        // The row can't be null here, since without one there is no resistance. The boss is the
        // last monster of the stage.
        bossBuffLabel.SetText(BuffOf(row!.stageMonsterInfo[^1].MonsterIndex) ?? K75Text.Get("21217"));
        pulses = 0;
        arrow.Show();
        arrow?.Play();
        Unfold();
    }

    /// <summary>Some bosses share their protection with all who stand with them.</summary>
    static SysEffectType ResistedOn(BS_BASE_STAGE_INFO stage) =>
        CSysEffect_Manager.Instance.GetInfo(stage.Index % 500 == 0 ? stage.immune_sysEffectIndex : stage.BossImmuneSysEffect)?.SysType ?? NONE;

    /// <summary>What the skill of a boss does besides its damage; none if that is nothing to be warned of.</summary>
    static string? BuffOf(int boss) =>
        CCharacterSkill_Manager.Instance.GetInfo(boss)?.ABuffSysInfo is [var buff, ..] && CSysEffect_Manager.Instance.GetInfo(buff.BuffSysEffectIndex) is { } effect
        && buffs.TryGetValue(effect.SysType, out var key) ? K75Text.Get(key) : null;

    void ShowDungeonBuffs(bool isDungeon)
    {
        var floor = isDungeon ? K75DungeonModel.FindFloor(Dungeons.PlayDungeonInfoIndex, Dungeons.PlayFloorCount) : null;
        for (var i = 0; i < dungeonBuffs.Length; i++)
        {
            // Outside a dungeon this asks for boss 0. On a floor, BossInfo needs an entry for each
            // label.
            var buff = BuffOf(floor?.BossInfo[i].BossIndex ?? 0);
            dungeonBuffs[i].SetText(buff);
            dungeonBuffs[i].Node.Parent.Show(buff != null);
        }
    }

    void OnClickFolded()
    {
        // Counted before unfolding, because ShowFace compares the count: with a maximum of 3, the
        // third tap already removes the hint.
        ClickCount++;
        Unfold();
    }

    void Unfold()
    {
        ShowFace(isFolded: false);
        // Otherwise the earlier timer would fold the panel too soon after a new boss or tap.
        folding?.Stop();
        folding = After(Pam.ImmuneInfoOpenSec, Fold);
    }

    void Fold() => ShowFace(isFolded: true);

    void ShowFace(bool isFolded)
    {
        nonTouchedObj.Show(isFolded);
        touchedObj.Show(!isFolded);
        tapHint.Show(ClickCount < Pam.ImmuneInfoMaxClickCount);
    }

    void OnPulsed()
    {
        // The first play comes from CheckBossImmune, so a maximum of 3 gives three pulses in all
        // before the arrow goes.
        if (++pulses < Pam.ImmuneInfoMaxTweenPlayCount) arrow?.Play();
        else arrow.Show(false);
    }
}
