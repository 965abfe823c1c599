using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A moment before the battle in which the player may draw one of several cards that lie face down, each with a blessing for
/// the floor. Nobody deals any yet: then it is over after a second, without a blessing.
/// </summary>
public sealed class UI_SelectDGodBuff : UI_MonoBase
{
    const float CloseSeconds = 1;

    // Bound by name from the layout.
    public Node? CardObjRoot;
    public DGodBuffCard[] infoUIs = [];

    Action<BS_BASE_SYS_EFFECT?, int>? told;
    K75DgodBuffInfo selected;

    /// <summary>Who is told of the blessing whenever this closes.</summary>
    public void SetCloseDelegate(Action<BS_BASE_SYS_EFFECT?, int> callback) => told = callback;

    /// <summary>Lays the cards out, and waits for the player.</summary>
    public void Deal(params ReadOnlySpan<K75DgodBuffInfo> blessings)
    {
        StopRoutines();
        CardObjRoot.Show();
        for (var i = 0; i < infoUIs.Length; i++)
        {
            infoUIs[i].Show(i < blessings.Length);
            if (i < blessings.Length) infoUIs[i].SetData(blessings[i], OnClick);
        }
    }

    public override void UI_Close()
    {
        base.UI_Close();
        told?.Invoke(selected.sysEffectData, selected.sysEffectValue);
    }

    protected override void OnEnableUI()
    {
        selected = default;
        CardObjRoot.Show(false);
        Run(CloseUI());
    }

    /// <summary>The chosen one turns first, then all others, so that the player sees what he has missed.</summary>
    void OnClick(DGodBuffCard chosen)
    {
        selected = chosen.Blessing;
        foreach (var card in infoUIs) card.TakeTaps(false);
        chosen.Turn(() =>
        {
            foreach (var card in infoUIs)
                if (card != chosen && card.Node.IsActive) card.Turn(null);
            After(DGodBuffCard.TurnSeconds, () => Run(CloseUI()));
        });
    }

    IEnumerator<Wait> CloseUI()
    {
        yield return Wait.RealSeconds(CloseSeconds);
        Screens.Request_UIClose(uiType);
    }
}

/// <summary>A card with a blessing on its face.</summary>
public sealed class DGodBuffCard : UIViewBase
{
    public const float TurnSeconds = 1;

    // Bound by name from the layout.
    public Node? Cover, Contents;
    public UILabel? NameLabel, EffectExplainLabel;
    public UISprite? BuffIconSprite;

    Action<DGodBuffCard>? tapped;

    public K75DgodBuffInfo Blessing { get; private set; }

    public void SetData(K75DgodBuffInfo blessing, Action<DGodBuffCard> onTap)
    {
        (Blessing, tapped) = (blessing, onTap);
        Cover.Show();
        Contents.Show(false);
        TakeTaps(true);
        if (blessing.sysEffectData is not { } effect) return;
        NameLabel.SetText(K75Text.Get(effect.NameLocalIndex));
        EffectExplainLabel.SetText(K75Text.Get($"{effect.PassiveLocalIndex}", blessing.sysEffectValue, "").TrimEnd());
        BuffIconSprite.SetSprite(effect.UIPassiveImageIcon);
    }

    void OnClick() => tapped?.Invoke(this);

    public void TakeTaps(bool on) => Node.Get<UIButton>().SetEnabled(on);

    /// <summary>Turns the card over. Seen from the edge it shows its face.</summary>
    public void Turn(Action? turned)
    {
        TweenScale.Start(Node, TurnSeconds / 2, Vec3.One, new Vec3(0, 1, 1)).Ended.Once(() =>
        {
            Cover.Show(false);
            Contents.Show();
            TweenScale.Start(Node, TurnSeconds / 2, new Vec3(0, 1, 1), Vec3.One).Ended.Once(() => turned?.Invoke());
        });
    }
}
