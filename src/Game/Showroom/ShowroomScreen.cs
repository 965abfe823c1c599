using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Shows what the engine can do, in the shape that the lobby will have: a battle, a list, tabs, and a window over
/// it all.
/// </summary>
public sealed class ShowroomScreen : Component
{
    static readonly (string Icon, string Rarity, string Name)[] Works =
    [
        ("vase", "legend", "Riverside pottery"), ("hammer", "epic", "Old smithy"), ("potion", "rare", "Potion cellar"),
        ("book", "advanced", "Story library"), ("ring", "normal", "Jeweller's loft"), ("bow", "normal", "Fletcher's yard"),
        ("staff", "normal", "Tower of lamps"), ("boots", "normal", "Cobbler's corner"),
    ];

    public ShowroomBattle? Battle;
    public UIWidget? Gold;
    public UITabs? Tabs;
    public UIScrollView? View;
    public UIWrap? Rows;
    public UIProgressBar? Progress;
    readonly int[] levels = [148, 121, 96, 40, 12, 3, 1, 0];
    double gold = 1_240_000;
    Node? window;

    /// <summary>Opens it in place of the present scene.</summary>
    public static void Open(Host host)
    {
        host.Layouts.Find(host.Screen.IsLandscape ? "GUI/Showroom/ShowroomWide.prefab" : "GUI/Showroom/Showroom.prefab")?.Build(host.SceneRoot);
    }

    public void OpenWindow()
    {
        if (window.Exists()) return;
        Host.Sounds.PlayClip("Sound/popup_open.wav");
        window = Host.Layouts.Find("GUI/Showroom/ShowroomWindow.prefab")?.Build(Host.GlobalRoot);
    }

    protected override void OnStarted()
    {
        Battle!.Purse = Gold!.Node;
        Battle.Looted += () => Earn(1000);
        Host.Input.Back += OnBack;
        Host.Sounds.PlayMusic("lobby", "Sound/music/lobby.wav");
        Earn(0);
        if (Rows == null) return;
        Rows.Placed = Fill;
        Rows.SetCount(Works.Length);
        View!.ResetPosition();
        Tabs?.Reset(0);
    }

    protected override void OnDestroyed() => Host.Input.Back -= OnBack;

    void OnBack() => window.OrNone()?.Destroy();

    /// <summary>From upright to lying and back.</summary>
    void Turn()
    {
        Host.Screen.IsLandscape = !Host.Screen.IsLandscape;
        Host.ChangeScene(() => Open(Host));
    }

    void Pause() => Battle!.Speed = Battle.Speed == 0 ? 1 : 0;

    void Hurry() => Battle!.Speed = Battle.Speed == 2 ? 1 : 2;

    void Buy()
    {
        var work = (int)UIButton.Current!.Id;
        if (Price(work) > gold) return;
        Earn(-Price(work));
        levels[work] += 10;
        Host.Sounds.PlayClip("Sound/level_up.wav");
        Rows!.Restart();
    }

    void Earn(double amount)
    {
        gold += amount;
        Gold!.Node.Find<UILabel>("Value").SetText(Short(gold));
        Progress.SetValue(gold % 50_000, 50_000);
    }

    double Price(int work) => 900 * Math.Pow(1.03, levels[work]) * (work + 1);

    void Fill(Node row, int number, int index)
    {
        var work = -index;
        var (icon, rarity, name) = Works[work];
        row.Find<UISprite>("Icon").SetSprite("item-" + rarity);
        row.Find<UISprite>("Icon/Icon").SetSprite(icon);
        row.Find<UILabel>("Title").SetText(name);
        row.Find<UILabel>("Level").SetText($"Level {levels[work]}");
        row.Find<UILabel>("Next").SetText($"×2 at {levels[work] / 25 * 25 + 25}");
        row.Find<UIProgressBar>("Growth").SetValue(levels[work] % 25, 25);
        row.Find<UILabel>("Buy/row/Price").SetText(Short(Price(work)));
        var buy = row.Find<UIButton>("Buy")!;
        buy.Id = work;
        buy.IsEnabled = Price(work) <= gold;
    }

    static string Short(double amount) => amount >= 1e6 ? $"{amount / 1e6:0.00}M" : amount >= 1e3 ? $"{amount / 1e3:0.0}K" : $"{amount:0}";
}
