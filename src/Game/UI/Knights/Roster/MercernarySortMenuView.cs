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
    public Node? menuList;

    public Handlers<SortType> onChangeSortingType { get; } = new();

    protected override void OnCreated()
    {
        selectedButton.OnClick(() => Open(menuList is { ActiveSelf: false }));
        foreach (var (id, button) in (menuList?.GetAllBelow<UIButton>(hidden: true) ?? []).Index()) button.Id = id;
    }

    protected override void OnEnabled() => Open(false);

    void Open(bool isOpen)
    {
        menuList.Show(isOpen);
        arrowIcon.SetSprite(isOpen ? "arrow-up" : "arrow-down");
    }

    void OnClickButton()
    {
        Order.SetText(UIButton.Current!.Node.GetBelow<UILabel>()!.Text);
        Open(false);
        onChangeSortingType.Call(this, (SortType)UIButton.Current.Id);
    }
}
