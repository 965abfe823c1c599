using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What somebody says, letter by letter, and who listens.</summary>
public sealed class TutorialDialogBox : Component
{
    const float SoundSeconds = 0.4f;

    /// <summary>Whoever taps on in a hurry would close words that he hasn't read. Beside the button a tap goes on once he has rested for so long.</summary>
    const float Rest = 0.5f;

    /// <summary>Nobody has read them sooner, either, however slowly he taps.</summary>
    const float Reading = 1;

    // Bound by name from the layout.
    public Speaker? leftSpeaker, rightSpeaker;
    public UILabel? messageLabel;
    public UIButton? okButton;

    Action? finished;
    Typewriter? typeWriter;
    double soundAt, tappedAt, completeAt;

    /// <param name="left">Who stands there; none: nobody.</param>
    public void SetDialog(TutorialTellerWayType way, string? speaker, string? left, string? right, string? text, Action finished)
    {
        this.finished = finished;
        Node.SetActive(true);
        leftSpeaker?.Speak(speaker, left, way == TutorialTellerWayType.LEFT);
        rightSpeaker?.Speak(speaker, right, way == TutorialTellerWayType.RIGHT);
        messageLabel.SetText(text);
        okButton.Show(false);
        soundAt = 0;
        typeWriter?.Restart();
    }

    /// <summary>Shows the rest of the text; if all is out, goes on.</summary>
    public void OnBackgroundPress()
    {
        var now = Host.Clock.RealSeconds;
        var mayGoOn = now >= tappedAt + Rest && now >= completeAt + Reading;
        tappedAt = now;
        if (typeWriter is { IsTyping: true }) typeWriter.Finish();
        else if (mayGoOn) OnClickOkButton();
    }

    void OnClickOkButton() => finished?.Invoke();

    protected override void OnCreated()
    {
        typeWriter = messageLabel?.Node.GetOrAdd<Typewriter>();
        typeWriter?.Finished.Add(() =>
        {
            okButton.Show();
            completeAt = Host.Clock.RealSeconds;
        });
    }

    protected override void OnFrame()
    {
        if (typeWriter is not { IsTyping: true } || Host.Clock.RealSeconds < soundAt) return;
        soundAt = Host.Clock.RealSeconds + SoundSeconds;
        GeneralUtils.PlayEffectSoundTxt1();
    }
}

/// <summary>Somebody on one side of it; who doesn't speak stands in the dark.</summary>
public sealed class Speaker : Component
{
    static readonly Colour onColor = Colour.White, offColor = new(0.33f, 0.33f, 0.33f, 1);

    // Bound by name from the layout.
    public Node? speakerTitleObject;
    public UILabel? speakerName;
    public UISprite? speakerIcon;

    public void Speak(string? name, string? portrait, bool isSpeaking)
    {
        if (isSpeaking) speakerName.SetText(name);
        speakerTitleObject.Show(isSpeaking);
        speakerIcon?.Node.Parent.Show(!string.IsNullOrEmpty(portrait)); // with its frame
        speakerIcon.SetSprite(portrait);
        speakerIcon.SetColour(isSpeaking ? onColor : offColor);
    }
}

/// <summary>A few words beside something that the tutorial points out.</summary>
public sealed class TutorialTextBox : Component
{
    // Bound by name from the layout.
    public TutorialPointer? arrowIcon;
    public UISprite? characterIcon;
    public UILabel? messageLabel;

    public void SetData(Tutorial_Info row)
    {
        Node.SetActive(true);
        Node.MoveTo(Node.Position.X, row.InsertTextPos);
        characterIcon.SetSprite(row.InsertImage);
        messageLabel.SetText(K75Text.Get(row.InsertText));
    }
}
