/*
 * Shows one running dance buff as an icon, a progress bar and a mm:ss countdown, with a text that
 * a tap opens. DanceEffects hands over a buff through SetData on every frame, and an equal one is
 * dropped at once. The last buff taken is kept in shown, which OnClick reads to decide whether
 * there is anything to explain. The text closes by timer, or when the view is disabled.
 */
using Hourgate.Engine;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

/// <summary>What dances in progress do to one thing, and for how long. A tap explains it for a moment.</summary>
public sealed class DanceEffectView : UIViewBase
{
    const float ExplainedFor = 3;

    /// <summary>
    /// A type missing here gets a null sprite name; one missing from explanations gets empty text
    /// and ignores taps. A new buff type needs an entry in both.
    /// </summary>
    [Sprite] static readonly Dictionary<SysEffectType, string> icons = new()
    {
        [INCREASE_ATTACK_ABLITY] = "gui_etc_type_physical_icon", [INCREASE_CRITICAL_RATIO] = "gui_etc_type_critical_icon",
        [INCREASE_STAMINA] = "gui_etc_type_heart_icon", [INCREASE_PHYSICAL_DEFENSE] = "gui_etc_type_shiled1_icon",
        [INCREASE_MAGICAL_DEFENSE] = "gui_etc_type_shiled2_icon", [INCREASE_PRODUCTION_GOLD_AMOUNT] = "gui_etc_type_gold_icon",
        [INCREASE_MONSTER_GOLD_AMOUNT] = "gui_etc_type_goldm_icon",
    };

    static readonly Dictionary<SysEffectType, string> explanations = new()
    {
        [INCREASE_ATTACK_ABLITY] = "219400", [INCREASE_STAMINA] = "219401", [INCREASE_PHYSICAL_DEFENSE] = "219402", [INCREASE_MAGICAL_DEFENSE] = "219403",
        [INCREASE_CRITICAL_RATIO] = "219404", [INCREASE_PRODUCTION_GOLD_AMOUNT] = "219405", [INCREASE_MONSTER_GOLD_AMOUNT] = "219406",
    };

    // Bound by name from the layout.
    public UISprite? effectIcon;
    public UIProgressBar? progress;
    public UILabel? remainTimeLabel, explainLabel;
    public Node? ExplainObj;

    K75HeroDanceBuffInfo shown;
    Routine? explaining;

    public void SetData(K75HeroDanceBuffInfo buff)
    {
        if (buff == shown) return;
        shown = buff;
        effectIcon.SetSprite(icons.GetValueOrDefault(buff.sysType));
        explainLabel.SetText(explanations.TryGetValue(buff.sysType, out var key) ? K75Text.Get(key, buff.sysEffectValue) : "");
        progress.SetValue(buff.remainTime, buff.sysEffectTime);
        // The cast binds before the division, so both parts use whole seconds: 125.7 becomes 125,
        // shown as 02:05.
        remainTimeLabel.SetText($"{(int)buff.remainTime / 60:00}:{(int)buff.remainTime % 60:00}");
    }

    protected override void OnDisabled() => ExplainObj.Show(false);

    void OnClick()
    {
        if (!explanations.ContainsKey(shown.sysType)) return;
        ExplainObj.Show();
        // Without this, a second tap after 2 seconds would be cut short by the first tap's timer 1
        // second later.
        explaining?.Stop();
        explaining = After(ExplainedFor, () => ExplainObj.Show(false));
    }
}
