using Hourgate.Engine;
using static Hourgate.Game.K75CharacterModel;

namespace Hourgate.Game;

/// <summary>Who comes first in the reserve: a button that says it, and a menu to choose from.</summary>
public sealed class MercernarySortMenuView : Component
{
    // Bound by name from the layout; the menu has a button for each order.
    public UIButton? selectedButton;
    public UILabel? Order;
    public UISprite? arrowIcon;
    public Node? menuList, Beside;

    public Handlers<SortType> onChangeSortingType { get; } = new();

    protected override void OnCreated()
    {
        selectedButton.OnClick(() => Open(menuList is { ActiveSelf: false }));
        if (Beside != null) TapListener.On(Beside).Click = _ => Open(false);
        foreach (var (id, button) in (menuList?.GetAllBelow<UIButton>(hidden: true) ?? []).Index()) button.Id = id;
    }

    protected override void OnEnabled() => Open(false);

    /// <summary>Closes the menu, and answers whether there was one.</summary>
    public bool Close()
    {
        if (menuList is not { IsActive: true }) return false;
        Open(false);
        return true;
    }

    void Open(bool isOpen)
    {
        menuList.Show(isOpen);
        Beside.Show(isOpen);
        arrowIcon.SetSprite(isOpen ? "arrow-up" : "arrow-down");
    }

    void OnClickButton()
    {
        Order.SetText(UIButton.Current!.Node.GetBelow<UILabel>()!.Text);
        Open(false);
        onChangeSortingType.Call(this, (SortType)UIButton.Current.Id);
    }
}
