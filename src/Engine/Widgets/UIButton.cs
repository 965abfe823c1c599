namespace Hourgate.Engine;

/// <summary>Runs its handlers when it is clicked, and shows what the pointer does to it.</summary>
public partial class UIButton : Component, ITouchable
{
    bool isEnabled = true, isBusy;
    double readyAt = double.MinValue;

    /// <summary>Off, it takes no clicks, yet still keeps touches from what lies beneath.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value) return;
            isEnabled = value;
            Show();
        }
    }

    /// <summary>Off for as long as what a click has begun isn't over, whoever else switches it on meanwhile.</summary>
    public bool IsBusy
    {
        get => isBusy;
        set
        {
            if (isBusy == value) return;
            isBusy = value;
            Show();
        }
    }

    /// <summary>Free for the screen that owns it, such as the number of a row or an item.</summary>
    public long Id { get; set; }

    /// <summary>Seconds after each click in which it ignores further ones.</summary>
    public float Cooldown { get; set; }

    /// <summary>The id of the effect with which it answers a click, whatever comes of it.</summary>
    public string Sound { get; set; } = "";

    public Handlers Clicked { get; } = new();

    /// <summary>Whether a click would do something now.</summary>
    public bool IsReady => IsOn && !IsDestroyed && Host.Clock.Time >= readyAt;

    /// <summary>The button whose handlers are running, none otherwise. Handlers that several share ask it who called.</summary>
    public static UIButton? Current
    {
        get => Host.Current.Input.Button;
        set => Host.Current.Input.Button = value;
    }

    /// <summary>Does what a click of the player does.</summary>
    public void Click()
    {
        if (!IsReady) return;
        if (Cooldown > 0) readyAt = Host.Clock.Time + Cooldown;
        Host.Sounds.Play(Sound);
        var before = Current;
        Current = this;
        Clicked.Call(this);
        Current = before;
    }

    bool IsOn => isEnabled && !isBusy;

    void ITouchable.OnClick() => Click();
}
