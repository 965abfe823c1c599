using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A dance in the list. Until the hero has learnt it he is a shadow there, but shows it to whoever asks.</summary>
public sealed class DanceCardVP : UIViewBase
{
    BS_BASE_HERO_DANCE_DATA? dance;

    // Bound by name from the layout.
    public Figure? Dancer;
    public UILabel? danceNameLabel, effectLabel, pathLabel;
    public Node? lockObj, Learnt;

    /// <summary>What a dance does for whoever has learnt it.</summary>
    public static string EffectText(BS_BASE_HERO_DANCE_DATA dance) => K75Text.Get($"{dance.LocalEffectIndex}", CSysEffect_Manager.Instance.GetInfo(dance.SysEffectIndex)?.SysType switch
    {
        SysEffectType.INCREASE_KNIGHT_GOLDLEVEL_UP => [dance.BaseBonusLevelUp],
        SysEffectType.INCREASE_OFFLINE_GOLD_AMOUNT => [dance.SysEffectValue],
        // These last, and have no chance to tell of.
        SysEffectType.INCREASE_PRODUCTION_GOLD_AMOUNT or SysEffectType.INCREASE_MONSTER_GOLD_AMOUNT when dance.SysEffectValue == 100 => [dance.SysEffectValue],
        _ => [dance.SysEffectPercent, dance.SysEffectValue, dance.SysEffectTime],
    });

    /// <summary>How the hero learns it.</summary>
    public static string PathText(BS_BASE_HERO_DANCE_DATA dance) => K75Text.Get($"{dance.LocalChannelIndex}", dance.UnlockValue);

    public void SetData(BS_BASE_HERO_DANCE_DATA dance, bool isUnlock)
    {
        this.dance = dance;
        danceNameLabel.SetText(K75Text.Get(dance.LocalNameIndex));
        effectLabel.SetText(EffectText(dance));
        pathLabel.SetText(PathText(dance));
        lockObj.Show(!isUnlock);
        Learnt.Show(isUnlock);
        if (Dancer == null) return;
        Dancer.Colour = isUnlock ? Colour.White : Colour.Black;
        if (Dancer.Animation != dance.AniName) Dancer.Animation = dance.AniName ?? "idle";
    }

    void HandleOnClickPlayBtn()
    {
        if (dance != null) Popups.RequestOpenPopUpUI<UI_PopupHeroDance>(UI_TYPE.UI_POPUP_HERO_DANCE)?.SetData(dance);
    }
}
