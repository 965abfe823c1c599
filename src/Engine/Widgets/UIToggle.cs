namespace Hourgate.Engine;

/// <summary>On or off, changed by a click.</summary>
public class UIToggle : Component, ITouchable
{
    bool value;

    /// <summary>Setting it tells the handlers when it really changes.</summary>
    public bool Value
    {
        get => value;
        set => Set(value);
    }

    /// <summary>What the face shows when on and when off; unset: it doesn't change.</summary>
    public string? OnSprite { get; set; }
    public string? OffSprite { get; set; }

    /// <summary>Shown only when on, and only when off.</summary>
    public Node? OnNode { get; set; }
    public Node? OffNode { get; set; }

    /// <summary>The off node is a shade over the rest, which the pointer lifts.</summary>
    public bool OffIsShade { get; set; }

    /// <summary>The sprite that changes; unset: the first on this node or below it.</summary>
    public UISprite? Face { get; set; }

    /// <summary>The id of the effect with which it answers a click. Tabs have their own.</summary>
    public string Sound { get; set; } = "";

    public Handlers Changed { get; } = new();

    /// <summary>The toggle whose handlers are running, none otherwise.</summary>
    public static UIToggle? Current => Host.Current.Input.Toggle;

    /// <summary>The tab group that decides what a click does, if any.</summary>
    internal UITabs? Tabs;

    /// <summary>Changes it without telling the handlers.</summary>
    public void SetSilently(bool on) => Set(on, tell: false);

    void ITouchable.OnClick()
    {
        if (Tabs.Exists())
        {
            Tabs.Click(this);
            return;
        }
        Host.Sounds.Play(Sound);
        Value = !value;
    }

    void ITouchable.OnHover(bool over) => Light(over ? UIButton.Shine : 0);
    void ITouchable.OnPress(bool down) => Light(down ? UIButton.Shine * 2 : Host.Input.Hovered == Node ? UIButton.Shine : 0);

    protected override void OnEnabled() => Show();
    protected override void OnDisabled() => Light(0);

    void Set(bool on, bool tell = true)
    {
        if (value == on) return;
        value = on;
        Show();
        if (!tell) return;
        var before = Current;
        Host.Input.Toggle = this;
        Changed.Call(this);
        Host.Input.Toggle = before;
    }

    /// <summary>Shines under the pointer, and more when pressed; a switch rises, too.</summary>
    void Light(float shine)
    {
        if (OnNode?.Get<UISprite>() is { } on) on.Shine = shine;
        if (OffNode?.Get<UISprite>() is { } off) off.Shine = shine;
        if (OffIsShade) OffNode?.SetActive(!value && shine == 0);
        if (FindFace() is not { } face) return;
        face.Shine = shine;
        // A white box can't shine. Tabs stand fast, since they are joined to what lies below them.
        if (OnSprite != null) face.Node.Lift = shine > 0 ? UIButton.Rise : 0;
    }

    UISprite? FindFace() => Face ??= Node.GetBelow<UISprite>(hidden: true);

    void Show()
    {
        if (!IsCreated) return;
        OnNode?.SetActive(value);
        OffNode?.SetActive(!value);
        if ((value ? OnSprite : OffSprite) is { } sprite && FindFace() is { } face) face.SpriteName = sprite;
    }
}
