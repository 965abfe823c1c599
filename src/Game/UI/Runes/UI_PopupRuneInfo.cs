using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A rune and its set. Lesser ones can be combined to it here; in the library, which has a layout without that, it can
/// only be looked at.
/// </summary>
public sealed class UI_PopupRuneInfo : UI_PopupBase
{
    /// <summary>So long lesser runes become a better one. Meanwhile no other can be made, and the old numbers stay.</summary>
    const float CombineSeconds = 1.2f;

    static readonly Colour reached = Colour.FromRgb(0xfffaf0), ahead = Colour.FromRgb(0x9b91b3);

    // Bound by name from the layout piece.
    public RuneIconView? Rune;
    public UILabel? nameLabel, gradeLabel, runeEffectLabel;
    public UIEffectPlayer? Gain;
    public Node? setEffectName;
    public RuneSetItemViews? setViews;
    public UILabel[] Set_Effect_Labels = [];

    // Only where it can be made.
    public Node? combineObj, Simplest;
    public RuneIconView? combineRuneView;
    public AmountView? combineRuneFragAmount;
    public UIButtonLayoutController? combineButton;

    BS_BASE_RUNE_INFO? rune;
    K75CharacterData? knight;
    bool isCombining;

    static K75KnightRuneModel Model => Models.mlKnightRuneModel;
    static double Shards => Money.GetValue(CurrencyType.PT_RUNE_PIECE);

    /// <summary>Tells about a rune, whoever may wear it.</summary>
    public static void Tell(BS_BASE_RUNE_INFO rune) => Popups.RequestOpenPopUpUI<UI_PopupRuneInfo>(UI_TYPE.UI_POPUP_RUNE_LIBRARY_INFO)?.SetData(rune, null);

    /// <summary>What a rune is combined of: the lesser one of which several make it.</summary>
    public static BS_BASE_RUNE_INFO? SourceOf(BS_BASE_RUNE_INFO rune) => CRuneInfo_Manager.Instance.GetInfoList().FirstOrDefault(row => row.RequireRuneIndextype == rune.Index);

    /// <summary>Whether the player has what it takes.</summary>
    public static bool CanCombine(BS_BASE_RUNE_INFO source) =>
        Model.FindRuneByTableIndex(source.Index)?.haveCount >= source.RequireRuneAmount && Shards >= source.RequireFragAmount;

    /// <param name="knight">Who wears it or could; what he wears of its set counts.</param>
    public void SetData(BS_BASE_RUNE_INFO rune, K75CharacterData? knight)
    {
        (this.rune, this.knight) = (rune, knight);
        Rune?.SetData(rune);
        nameLabel.SetText(K75Text.Get(rune.RuneLocalIndex));
        gradeLabel.SetText(K75Text.Get("630039", rune.Rank));
        runeEffectLabel.SetText(K75Text.Get("173415") + " " + GeneralUtils.RuneEffectString(rune.SysEffectIndex, rune.SysEffectPercent));
        if (CSetRuneItem_Manager.Instance.GetInfo(rune.RuneSetIndex) is { } set) ShowSet(set);
        ShowStock(rune);
    }

    protected override void OnEnableUI()
    {
        isCombining = false;
        Events.Busy<rq_rune_combine>(combineButton?.Button);
        Events.Add(NetworkEvent.Instance.On<rs_rune_combine>(), OnCombined);
        Events.Add(NetworkEvent.Instance.On<rs_rune_list>(), _ => { if (!isCombining) Renew(); }); // comes last at a login
    }

    void Renew()
    {
        if (rune != null) SetData(rune, knight);
    }

    void ShowSet(BS_BASE_SET_RUNE_ITEM set)
    {
        setEffectName?.GetBelow<UILabel>().SetText(K75Text.Get(set.SetLocalIndex));
        setViews?.SetDatas(set, knight);
        var worn = knight?.kinghtEquipedRune.runSetDataDic.GetValueOrDefault(set) ?? 0;
        for (var i = 0; i < Set_Effect_Labels.Length; i++)
        {
            var step = set.setRuneInfos.ElementAtOrDefault(i);
            Set_Effect_Labels[i].Show(step is { SetRuneNumbers: > 0 });
            if (step == null) continue;
            Set_Effect_Labels[i].SetText($"{step.SetRuneNumbers}{K75Text.Get("173513")} {GeneralUtils.RuneEffectString(step.SetSysEffectIndex, step.SetSysEffectPercent)}");
            Set_Effect_Labels[i].SetColour(worn >= step.SetRuneNumbers ? reached : ahead);
        }
    }

    /// <summary>How many there are of it, and of what it is made.</summary>
    void ShowStock(BS_BASE_RUNE_INFO rune)
    {
        var count = Model.FindRuneByTableIndex(rune.Index)?.haveCount ?? 0;
        Rune?.Count.SetText(GeneralUtils.CountString(count));
        if (Rune?.Count is { } label) label.Node.Parent.Show(count > 0);

        var source = SourceOf(rune);
        combineObj.Show(source != null);
        Simplest.Show(source == null);
        if (source == null) return;
        combineRuneView?.SetData(source);
        combineRuneView?.Count.SetText(K75CharacterUtil.GetUIDisplayStock(Model.FindRuneByTableIndex(source.Index)?.haveCount ?? 0, source.RequireRuneAmount));
        combineRuneFragAmount?.SetPrice(CurrencyType.PT_RUNE_PIECE, source.RequireFragAmount);
        combineButton?.SetBtnEnable(CanCombine(source));
    }

    void HandleOnClickCombineBtn()
    {
        if (isCombining) return;
        if (rune == null || SourceOf(rune) is not { } source) return;
        if (Model.FindRuneByTableIndex(source.Index) is not { } held || held.haveCount < source.RequireRuneAmount) Toast("122");
        else if (Shards < source.RequireFragAmount) Toast("124");
        else Session.On_rq_rune_combine(held.serialID);
    }

    /// <summary>The model has taken the answer by now, and tells the player if it was a refusal.</summary>
    void OnCombined(rs_rune_combine answer)
    {
        if (answer.result == 0 && rune != null) Run(Combine(rune.RuneType));
    }

    IEnumerator<Wait> Combine(RuneEquipmentType kind)
    {
        isCombining = true;
        Gain?.PlayEffect((int)kind);
        GeneralUtils.PlayEffectSoundRuneUp();
        yield return Wait.Seconds(CombineSeconds);
        isCombining = false;
        Renew();
        Toast("630057");
    }
}
