using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Somebody on a stand, alive, or a thing in its frame. In a summon's result he appears in steps.</summary>
public sealed class SummonView : UIViewBase
{
    /// <summary>How long a great one falls. He springs back up for as long.</summary>
    public const float FallSeconds = 0.2f;

    const float Huge = 10, Squashed = 0.8f;

    // Bound by name from the layout.
    public Node? Body, NewMark, PromoGuide;
    public Figure? Who;
    public UICharIconBGController? Thing;
    public UISprite? Icon, Light, Stand, Crest;
    public UILabel? nameLabel, stonesLabel;
    public GradeManager? gradeManager;
    public UIEffectPlayer? Arrival;

    public Summoned? Shown { get; private set; }

    public void SetData(Summoned what)
    {
        (Shown, dataIndex) = (what, what.Index);
        var isKnight = what.Altar == SummonTab.Character;
        Who.Show(isKnight);
        Thing.Show(!isKnight);
        if (isKnight && Who != null) Who.FigureName = what.Figure;
        Thing?.SetImage(what.Grade);
        Icon.SetSprite(what.Icon);
        Light.SetSprite(GeneralUtils.GradeArtifactGachaBGSprite(what.Grade));
        nameLabel.SetText(what.Name);
        Crest.Show(isKnight);
        Crest.SetSprite(what.Crest);
        gradeManager?.SetGrade_byGridTable(what.Grade);
    }

    /// <summary>An empty stand: somebody will come, and nobody knows yet who.</summary>
    public void Await(Summoned what)
    {
        SetData(what);
        Node.SetActive(true);
        Body.Show(false);
        Light.Show(false);
        NewMark.Show(false);
        PromoGuide.Show(false);
        stonesLabel?.Node.Parent.Show(false);
        Stand.SetSprite("stand-off");
    }

    /// <summary>Light in the colour of his grade, before he comes.</summary>
    public void Announce() => Light.Show();

    public void Appear()
    {
        if (Body is not { ActiveSelf: false } || Shown == null) return;
        Body.SetActive(true);
        Light.Show();
        Stand.SetSprite("stand-night");
        // A great one comes down from above. Others are simply there, also where one was still falling when the player left.
        if (Shown.IsSpecial) TweenScale.Start(Body, FallSeconds, Vec3.One * Huge, Vec3.One * Squashed).Ended.Once(() => TweenScale.Start(Body, FallSeconds, Vec3.One));
        else TweenScale.Start(Body, 0, Vec3.One, Vec3.One);
        Arrival?.PlayEffect();
        Who?.Play("victory", true);
    }

    /// <summary>Tells what he is for the player: a new one, or the soul stones of one whom he has; and whether he can be promoted now.</summary>
    public void Tell(bool isNew)
    {
        NewMark.Show(isNew);
        PromoGuide.Show(Shown?.CanBePromoted == true);
        if (isNew || Shown is not { Altar: SummonTab.Character } knight) return;
        stonesLabel.SetText($"+{CCharacter_Manager.Instance.GetInfo(knight.Index)?.SoulStone}");
        stonesLabel?.Node.Parent.Show();
    }

    /// <summary>He was the last who was missing.</summary>
    public void Crown() => Stand.SetSprite("stand-gold");

    void OnClick() => Shown?.ShowDetail();
}
