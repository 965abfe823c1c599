using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A summon: the gate wakes, shines in the colour of the best who comes, and opens; then one or several step out. A tap
/// hurries each of the two, and players who don't want the gate see only who comes.
/// </summary>
public sealed class UI_PopupSummonDirection : UI_PopupBase
{
    /// <summary>A double click on the button that summoned doesn't hurry anything.</summary>
    const float Patience = 0.4f;

    /// <summary>
    /// Whoever hurries taps on for a while, on whoever has come by then, or where a button is about to be that summons without a question.
    /// Both wait until he has rested for so long.
    /// </summary>
    const float Rest = 0.5f;

    const float GateOpens = 1.7f; // into the gate's animation
    const float Pace = 0.1f, Suspense = 0.15f, Alone = 0.4f;

    // Bound by name from the layout.
    public Node? Gate, Flash, Ribbon, Single, Several, Hurry, HurryNote, Buttons;
    public Figure? gateFigure;
    public UISprite? Dawn;
    public SummonView? One;
    public SummonView[] Cells = [];
    public SummonButtons? Again;
    public NewsView? News;
    public UILabel? titleLabel;

    readonly List<SummonView> shown = [];
    List<Summoned> summoned = [];
    SummonData_Info? summon;
    Routine? course;
    double since;
    bool isOver; // all have come

    public void SetData(rs_summon_buy answer)
    {
        summon = CSummonData_Manager.Instance.GetInfo(answer.tableindex);
        summoned = [.. answer.rewardType.Zip(answer.rewardTypeParam, (type, index) => Summoned.Find((MailType)type, index)).OfType<Summoned>()];
        SetBgAlpha(1);
        notUseBgTouch = true; // the last of many taps that hurry would close it
        isOver = false;
        Hurry.Show();
        HurryNote.Show();
        Begin(Account.kSummonEffect ? OpenGate() : Reveal());
        // The back key hurries, too: nobody misses who has come.
        Popups.Add_CloseCallbackDict(uiType, () =>
        {
            if (!isOver) Popups.RequestOpenPopUpUI<UI_PopupSummonDirection>(uiType, isMuteOpenSound: true)?.ShowAll();
        });
    }

    protected override void OnDisableUI() => course?.Stop();

    void Begin(IEnumerator<Wait> steps)
    {
        course?.Stop();
        since = Host.Clock.Time;
        course = Run(steps);
    }

    IEnumerator<Wait> OpenGate()
    {
        Single.Show(false);
        Several.Show(false);
        HideEnd();
        Dawn.SetSprite(GeneralUtils.GradeArtifactGachaBGSprite(summoned.Select(one => one.Grade).DefaultIfEmpty(1).Max()));
        Gate.Show(false);
        Gate.Show();
        gateFigure?.Play("attack", false, 0);
        yield return Wait.Seconds(GateOpens);
        GeneralUtils.PlayButtonClickSound_Type3(5);
        Begin(Reveal());
    }

    IEnumerator<Wait> Reveal()
    {
        SetUp();
        if (shown.Count == 1)
        {
            shown[0].Appear();
            yield return Wait.Seconds(Alone);
            End();
            yield break;
        }
        // The great ones are only announced, and come together at the end.
        for (var i = 0; i < shown.Count; i++)
        {
            if (i > 0) yield return Wait.Seconds(Pace);
            if (shown[i].Shown!.IsSpecial) shown[i].Announce();
            else shown[i].Appear();
        }
        if (shown.Exists(view => view.Shown!.IsSpecial))
        {
            yield return Wait.Seconds(Pace + Suspense);
            foreach (var view in shown) view.Appear();
            yield return Wait.Seconds(SummonView.FallSeconds);
        }
        End();
    }

    /// <summary>Puts up an empty stand for each.</summary>
    void SetUp()
    {
        Gate.Show(false);
        HideEnd();
        Flash.Show(false);
        Flash.Show();
        Single.Show(summoned.Count == 1);
        Several.Show(summoned.Count > 1);
        shown.Clear();
        if (summoned.Count == 1 && One != null) shown.Add(One);
        else shown.AddRange(Cells.Take(summoned.Count));
        foreach (var (view, one) in shown.Zip(summoned)) view.Await(one);
        foreach (var cell in Cells.Skip(summoned.Count)) cell.Show(false);
    }

    void ShowAll()
    {
        course?.Stop();
        SetUp();
        foreach (var view in shown) view.Appear();
        End();
    }

    void OnHurry()
    {
        if (isOver) Begin(Offer()); // he taps on: it has to wait anew
        else if (Host.Clock.Time - since < Patience) return;
        else if (Gate is { ActiveSelf: true }) Begin(Reveal());
        else ShowAll();
    }

    void HideEnd()
    {
        Buttons.Show(false);
        Ribbon.Show(false);
        News.Show(false);
    }

    /// <summary>All are there: says what they are for the player. What he can do with them, and another summon, comes a moment later.</summary>
    void End()
    {
        isOver = true;
        HurryNote.Show(false);
        GeneralUtils.PlayGachaSuccessSound();
        Ribbon.Show();
        var fresh = summoned.Select(one => one.Index).Where(index => Summons.IsOwnedDict.GetValueOrDefault(index)).ToHashSet();
        titleLabel.SetText(K75Text.Get(summoned is [var only] && !(only.Altar == SummonTab.Character && fresh.Contains(only.Index)) ? TitleOf(only.Altar) : "summon.result"));
        var met = new HashSet<int>(); // of two alike only the first is new
        foreach (var view in shown) view.Tell(fresh.Contains(view.dataIndex) && met.Add(view.dataIndex));
        if (summoned is [var first, ..] && News?.SetData(first.Altar, fresh) is { } last)
            foreach (var view in shown)
                if (last.Contains(view.dataIndex)) view.Crown();
        Begin(Offer());
    }

    IEnumerator<Wait> Offer()
    {
        yield return Wait.Until(() => !Host.Input.IsDown && Host.Clock.Time - since >= Rest);
        Hurry.Show(false);
        Buttons.Show();
        var offers = summon?.SummonType switch
        {
            SummonType.Nomal_Char or SummonType.Premium_Char => Summons.CharGachaData,
            SummonType.Nomal_Equipment or SummonType.Premium_Equipment => Summons.EquipGachaData,
            SummonType.Nomal_Artifact or SummonType.Premium_Artifact => Summons.ArtifactGachaData,
            _ => null, // promised ones come once
        };
        Again.Show(offers != null);
        if (offers != null) Again?.SetData(offers, isPremium: summon!.SummonType is SummonType.Premium_Char or SummonType.Premium_Equipment or SummonType.Premium_Artifact);
    }

    /// <summary>What comes alone and is nobody new. A knight whom the player has brings soul stones.</summary>
    static string TitleOf(SummonTab altar) => altar switch { SummonTab.Equipment => "185102", SummonTab.Artifact => "185103", _ => "185101" };
}
