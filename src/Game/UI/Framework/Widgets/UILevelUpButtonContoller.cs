using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>So many levels at once for a price; too few aren't worth a button.</summary>
public readonly record struct LevelUpOffer(int LevelUpCount, BigDecimal Price, int Least = 10);

/// <summary>
/// Buttons that raise something by many levels at once. After a level-up they slide out for a few seconds, from under
/// the button that did it. The screen says what they offer, and does what a click asks for.
/// </summary>
public sealed class UILevelUpButtonContoller : Component
{
    const float SlideSeconds = 0.2f;

    /// <summary>So long after a button has gone, or after the last click there, its place takes the clicks that were meant for it.</summary>
    const float GuardSeconds = 1;

    // Bound by the layout piece "quick-levels".
    public UIButtonLayoutController[] btnCons = [];
    public Node[] guards = [];

    LevelUpOffer[] written = []; // on each button
    double closesAt, guardedUntil;

    /// <summary>From one button to the next; the first rests one step before its place.</summary>
    public Vec2 Step { get; set; }

    public bool IsOpen { get; private set; }

    /// <summary>Who or what is to be raised.</summary>
    public long SerialID { get; private set; }

    /// <summary>The player wants to raise this target by so many levels.</summary>
    public Handlers<long, int> Clicked { get; } = new();

    /// <summary>Opens for a while, anew with each call. Offers follow with <see cref="SetButtonConData"/>.</summary>
    public void SetOpen(bool open, long serialID, bool isInstantly = false)
    {
        // What still slides back was offered to another.
        if (serialID != SerialID) Close(isInstantly: true);
        SerialID = serialID;
        if (!open) Close(isInstantly);
        IsOpen = open;
        closesAt = Host.Clock.Time + K75PAM.Instant.LevelUpButtonControllerTime;
    }

    /// <summary>Shows the offers that are worth it, while open; closes when none is.</summary>
    public void SetButtonConData(bool activeGuide, params ReadOnlySpan<LevelUpOffer> offers)
    {
        if (!IsOpen) return;
        IsOpen = false;
        for (var i = 0; i < btnCons.Length; i++)
        {
            // The player gets what he saw when he pressed, though gold comes in all the time.
            if (Host.Input.IsPressing(btnCons[i].Node))
            {
                IsOpen = true;
                continue;
            }
            var isOffered = i < offers.Length && offers[i].LevelUpCount >= offers[i].Least;
            Slide(i, isOffered);
            if (!isOffered) continue;
            IsOpen = true;
            var (button, offer) = (btnCons[i], offers[i]);
            button.Node.Find("Guide").Show(activeGuide);
            if (written[i] == offer) continue;
            written[i] = offer;
            button.Button.Id = offer.LevelUpCount;
            button.Label.SetText(GeneralUtils.GetUpgradeLvl(offer.LevelUpCount));
            button.SetPrice(K75CommonUtil.GetUIDisplay1000Mark(offer.Price, DamagePointType.Point1, needOnlyNaturalNum: true), canPay: true);
        }
    }

    protected override void OnCreated()
    {
        written = new LevelUpOffer[btnCons.Length];
        foreach (var guard in guards) TapListener.On(guard).Press = (_, _) => guardedUntil = Host.Clock.Time + GuardSeconds; // he taps on
    }

    protected override void OnFrame()
    {
        if (IsOpen && Host.Clock.Time >= closesAt) Close();
        if (Host.Clock.Time >= guardedUntil) Unguard();
    }

    protected override void OnDisabled() => Close(isInstantly: true);

    void Close(bool isInstantly = false)
    {
        IsOpen = false;
        for (var i = 0; i < btnCons.Length; i++) Slide(i, isOut: false, isInstantly);
        if (isInstantly) Unguard(); // the row shows another, or nothing
    }

    void Unguard()
    {
        guardedUntil = double.MaxValue;
        foreach (var guard in guards) guard.SetActive(false);
    }

    void Slide(int number, bool isOut, bool isInstantly = false)
    {
        var node = btnCons[number].Node;
        var tween = node.GetOrAdd<TweenPosition>();
        var place = isOut ? new Vec3(Step.X, Step.Y) * (number + 1) : Vec3.Zero;
        if (tween.To != place)
        {
            if (!isOut) Guard(number, tween.To);
            Slide(node, place, isOut);
        }
        if (isInstantly) tween.JumpToEnd();
    }

    /// <summary>Whoever buys until nothing is left has pressed once too often, and meant nothing behind the button.</summary>
    void Guard(int number, Vec3 place)
    {
        guards[number].Position = place;
        guards[number].SetActive(true);
        guardedUntil = Host.Clock.Time + SlideSeconds + GuardSeconds;
    }

    // Apart, since what a handler captures is allocated whether it is added or not.
    static void Slide(Node node, Vec3 place, bool isOut)
    {
        node.SetActive(true);
        TweenPosition.Start(node, SlideSeconds, place, Curve.EaseOut).Ended.Once(() => node.SetActive(isOut));
    }

    void OnClick() => Clicked.Call(this, SerialID, (int)UIButton.Current!.Id);
}
