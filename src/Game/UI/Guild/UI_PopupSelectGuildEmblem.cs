using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The emblems that a new guild can have.</summary>
public sealed class UI_PopupSelectGuildEmblem : UI_PopupBase
{
    // Bound by name from the layout.
    public UIWrapContentController? Emblems;

    int chosen;

    protected override void OnStartUI() => Emblems?.SetOnItemUpdate<GuildEmblemFrame>((cell, index) => cell.SetData(index + 1, index + 1 == chosen));

    protected override void OnEnableUI()
    {
        chosen = Guild.SelectedGuildEmblem;
        Emblems?.Reset(Guild.GuildEmblemCount);
    }

    void OnEmblem()
    {
        chosen = (int)UIButton.Current!.Id;
        Emblems?.Renew();
    }

    void OnSelect()
    {
        Guild.SelectedGuildEmblem = chosen;
        ReferenceManager.Instant.GuildEmblemSelected.Call(this);
        Close();
    }
}

/// <summary>One of them.</summary>
public sealed class GuildEmblemFrame : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Icon;
    public Node? Select;

    public void SetData(int emblem, bool isChosen)
    {
        Node.Get<UIButton>()!.Id = emblem;
        Icon.SetSprite(GeneralUtils.GetGuildEmblemSprite(emblem));
        Select.Show(isChosen);
    }
}
