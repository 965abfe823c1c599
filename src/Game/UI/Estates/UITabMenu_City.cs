using System.Globalization;
using Hourgate.Engine;
using static Hourgate.Game.UI_LobbyMain.MainLobbyMenuType;

namespace Hourgate.Game;

/// <summary>The estates' tab: what they earn, the safe that fills meanwhile, and the list in which they grow.</summary>
public sealed class UITabMenu_City : UITabMenuMonoBase
{
    /// <summary>So many estates stay in sight above the one that can be opened next.</summary>
    const int RowsAbove = 2;

    // Bound by name from the layout.
    public UIWrapContentController? List;
    public UILabel? totalGoldIncreaseRateLabel, safeBoxCountLabel;
    public UIProgressBar? goldProgress;
    public Node? SafeBox, safeBoxTweenAlpha, safeBoxNoticeObj;
    public UIEffectPlayer? pigEffectPlayer;

    CityGoldView[] rows = [];
    bool isGoldOld, needSafeBoxGuide;
    Vec2? openedAt; // where the list stood when an estate opened

    /// <summary>The place in the list of the estate that can be opened next; past the end if all are open.</summary>
    static int Next => Estates.Cities.Count(static city => city.tableIndex <= Estates.LastOpenCityIndex);

    public override void OnReOpenTab() => GoToNext();

    protected override void OnStartUI()
    {
        rows = [.. Node.GetAllBelow<CityGoldView>(hidden: true)];
        if (List != null)
        {
            List.SetOnItemUpdate<CityGoldView>((row, index) =>
            {
                row.SetData(Estates.Cities[index]);
                isGoldOld = true; // the hand belongs to an estate, not to its row
            });
            if (List.View != null) TapListener.On(List.View.Node).DoubleClick = _ => GoToNext();
        }
        var news = NetworkEvent.Instance;
        Events.Add(Estates.citygold_update_all, UpdateGoldInfos);
        Events.Add(news.On<rs_city_levelup>(), On_rs_city_Gold_Lv_Up);
        Events.Add(news.On<rs_city_levelup_list>(), On_rs_city_levelup_list);
        Events.Add(news.On<rs_city_safebox_count>(), _ => SetSafeBoxInfo());
        Events.Add(news.On<rs_city_safebox_use>(), Net_rs_city_safebox_use);
    }

    protected override void OnEnableUI()
    {
        BackButtonManager.Instant.ActiveTab = this;
        Events.Add(Money.money_update_event, (type, _) => isGoldOld |= type == CurrencyType.PT_GOLD);
        Events.Add(Estates.citygold_update_Timer, time => goldProgress.SetValue(time, K75CityGoldUtil.GetCityGoldRefreshTime()));
        Estates.needRefreshScroll = true;
        UpdateGoldInfos();
        SetSafeBoxInfo();
    }

    protected override void OnDisableUI()
    {
        GoldLayer?.ForceTrainingPointSum();
        ReferenceManager.Instant.GuideToTab.Call(this, NONE);
    }

    // Coins come by the dozen; once a frame is enough to look what they buy.
    protected override void OnLateFrame()
    {
        if (isGoldOld) ShowOffers();
        // By then the buttons for many levels have folded back, too.
        if (openedAt != null && !Host.Input.IsDown && Host.Clock.Time - Host.Input.LastUse > K75PAM.Instant.LevelUpButtonControllerTime) GlideToNext();
    }

    static K75CharacterDeathDropEffect? GoldLayer => MBattleScene.Instant?.Node.GetBelow<K75CharacterDeathDropEffect>();

    /// <summary>Runs at every payout, also while another tab is open: its red dot tells when there is something to open.</summary>
    void UpdateGoldInfos()
    {
        if (!Node.IsActive)
        {
            Advise();
            return;
        }
        Span<char> text = stackalloc char[64];
        text.TryWrite(CultureInfo.InvariantCulture, $"+{CityGoldView.Short(Estates.totalincGold * K75CityGoldModel.PayoutRate)}/{CityGoldView.Period}s", out var length);
        totalGoldIncreaseRateLabel.SetText(text[..length]);
        if (Estates.needRefreshScroll)
        {
            Estates.needRefreshScroll = false;
            List?.Reset(Estates.Cities.Count);
            GoToNext();
        }
        foreach (var row in rows) row.ShowWorth();
        ShowOffers();
    }

    void ShowOffers()
    {
        isGoldOld = false;
        Estates.UpdateOpenPossibleInfo();
        var advised = Advise();
        ReferenceManager.Instant.GuideToTab.Call(this, advised == null && !needSafeBoxGuide && K75CharacterUtil.AdviseGoldLevelUp() != null
            ? MERCERNARY : NONE);
        foreach (var row in rows)
        {
            if (!row.Node.IsActive) continue;
            row.ShowOffers();
            row.SetActiveGuide(advised);
        }
    }

    /// <summary>Points at the safe if that is the best to do next. An estate that is answers.</summary>
    K75CityGoldData? Advise()
    {
        (var estate, needSafeBoxGuide) = K75CityGoldUtil.Advise();
        safeBoxNoticeObj.Show(needSafeBoxGuide);
        ReferenceManager.Instant.CityNotification.Call(this, estate is { upgradeLv: 0 } && !isActive);
        return estate;
    }

    /// <summary>Scrolls to the estate that can be opened next; to the end if all are open.</summary>
    void GoToNext() => List?.ResetPositionImmediaely(Next - RowsAbove);

    /// <summary>
    /// Brings the next estate into sight below the one that has opened, unless the player has gone elsewhere. He may
    /// still point at the button that opened it: as the list glides so far, the next one passes beyond his pointer.
    /// </summary>
    void GlideToNext()
    {
        if (List is { View: { } view, Rows: { } rows } && view.Offset == openedAt && Next < Estates.Cities.Count && !rows.Shows(Next)) List.GlideTo(Next - 1);
        openedAt = null;
    }

    void SetSafeBoxInfo()
    {
        var count = Estates.SafeBoxData.safeBoxCount;
        safeBoxCountLabel.SetText($"{Math.Min(count, 999)}/{K75CityGoldUtil.GetGetCitySafeBoxMaxCount()}");
        safeBoxTweenAlpha.Show(count > 0);
        if (count > 0) pigEffectPlayer?.PlayEffect();
        else pigEffectPlayer?.DisableEffect();
    }

    void HandleOnClickSafeBoxBtn() => Popups.RequestOpenPopUpUI<UI_PopUpReceiveSafeBox>(UI_TYPE.UI_POPUP_RECEIVE_SAFE_BOX)?.SetData(needSafeBoxGuide);

    void On_rs_city_Gold_Lv_Up(rs_city_levelup answer)
    {
        if (answer.result != 0) return;
        Celebrate(answer.serialno);
        GeneralUtils.PlayTrainingCenterLevelUpSound();
    }

    void On_rs_city_levelup_list(rs_city_levelup_list answer)
    {
        if (answer.result != 0) return;
        foreach (var serial in answer.serialnos) Celebrate(serial);
        GeneralUtils.PlayTrainingCenterLevelUpSound();
    }

    void Celebrate(long serial)
    {
        if (Estates.FindK75CityGoldDataBySerialId(serial) is not { } city) return;
        List?.FindView<CityGoldView>(city.tableIndex)?.Celebrate();
        if (city.upgradeLv == 1) openedAt = List?.View?.Offset;
    }

    /// <summary>Lets coins leap out of the safe. The purse has the gold already.</summary>
    void Net_rs_city_safebox_use(rs_city_safebox_use answer)
    {
        SetSafeBoxInfo();
        if (answer.result == 0 && SafeBox is { IsActive: true }) GoldLayer?.PlayTrainingPointEffect(Vec3.Zero, SafeBox);
    }
}
