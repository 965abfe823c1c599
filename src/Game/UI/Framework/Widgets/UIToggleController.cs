using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tabs that sound when the player chooses another one.</summary>
public sealed class UIToggleController : UITabs
{
    /// <summary>Which of the sounds of tabs; -1 for none.</summary>
    public int Sound { get; set; }

    /// <summary>The id of an effect instead, such as that of a button.</summary>
    public string ButtonSound { get; set; } = "";

    /// <summary>Writes on a tab, such as how many there are behind it.</summary>
    public void SetTabLabel(int index, string text)
    {
        if (Toggles.ElementAtOrDefault(index) is not { } tab) return;
        foreach (var label in tab.Node.GetAllBelow<UILabel>(hidden: true)) // one for each look
            if (label.Node.Name == "Label") label.Text = text;
    }

    /// <summary>Lights the red dot of a tab, or puts it out.</summary>
    public void SetTabNotice(int index, bool isNews) => Toggles.ElementAtOrDefault(index)?.Node.Find("Notice").Show(isNews);

    protected override void OnTapped()
    {
        if (ButtonSound == "") GeneralUtils.PlayTabChangeSound(Sound); else JukeBox.Instant.Play(ButtonSound);
    }
}
