using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tells the player what the system wants him to allow, and asks until he has.</summary>
public sealed class PermissionGuide : Component
{
    // Bound by name from the layout: a page for the first question, one for each way to refuse.
    public Node? First_Item, Second_Item, Third_Item;

    public readonly Handlers Granted = new();

    public void Open() => Show(First_Item);

    public void OnClick_Request()
    {
        Node.SetActive(false);
        Host.Services.Permissions.Request(ResponsePermissionProcess);
    }

    public void OnClick_Settings()
    {
        Node.SetActive(false);
        Host.Services.Permissions.OpenSettings(ResponsePermissionProcess);
    }

    public void OnClick_Quit() => Host.Quit();

    void ResponsePermissionProcess(PermissionAnswer answer)
    {
        if (!this.Exists()) return;
        if (answer == PermissionAnswer.Granted) Granted.Call(this);
        else Show(answer == PermissionAnswer.Refused ? Second_Item : Third_Item);
    }

    void Show(Node? page)
    {
        Node.SetActive(true);
        foreach (var item in (Node?[])[First_Item, Second_Item, Third_Item]) item.Show(item == page);
    }
}
