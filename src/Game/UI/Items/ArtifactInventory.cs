using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The artifacts of the hero. Each that is worn lights its part of an emblem, in one colour with others of its set.
/// </summary>
public sealed class ArtifactInventory : InventoryPage<MyArtifact>
{
    const int Alone = 2;

    /// <summary>The parts of the emblem, by type: of the first set of two or more, of the second, and of artifacts that are alone.</summary>
    [Sprite] static readonly string[]
        first = ["ui_pentagon_set01_blue", "ui_pentagon_set02_blue", "ui_pentagon_set03_blue", "ui_pentagon_set04_blue", "ui_pentagon_set05_blue"],
        second = ["ui_pentagon_set01_yellow", "ui_pentagon_set02_yellow", "ui_pentagon_set03_yellow", "ui_pentagon_set04_yellow", "ui_pentagon_set05_yellow"],
        alone = ["ui_pentagon_set01_red", "ui_pentagon_set02_red", "ui_pentagon_set03_red", "ui_pentagon_set04_red", "ui_pentagon_set05_red"];

    static readonly string[][] parts = [first, second, alone];
    static readonly Colour[] colours = [Colour.FromRgb(0x4a8fe7), Colour.FromRgb(0xf2b84b), Colour.FromRgb(0xa45ee5)];

    // Bound by name from the layout.
    public UISprite[] Pieces = [], Groups = []; // by type: its part of the emblem, and the mark at its place
    public UIEffectPlayer? PieceLit, EmblemLit;
    public UILabel? Kind, Together, ArtifactKnightBonusLevelLabel;

    bool hasPutOn;

    static K75ArtifactModel Model => Models.mlArtifactInventory;

    protected override K75InventoryModel<MyArtifact> Items => Model;
    protected override NoticeManager.NoticeType News => NoticeManager.NoticeType.NewArtifact;
    protected override string NothingWorn => "173456";
    protected override string EmptyPlace(int type) => GeneralUtils.ArtifactTabOffIconSprite(type);
    protected override string NothingOf(int type) => "173424";
    protected override void ShowKind(int type) => Kind.SetText(GeneralUtils.ArtifactTypeName((ArtifactType)type));

    protected override void OnStartUI()
    {
        base.OnStartUI();
        // The sparks are for what was put on in the loadout that is left now.
        if (Loadouts != null) Events.Add(Loadouts.Tapped, _ =>
        {
            PieceLit?.DisableEffect();
            EmblemLit?.DisableEffect();
        });
    }

    protected override void OnEnableUI()
    {
        var (levels, news) = (ReferenceManager.Instant, NetworkEvent.Instance);
        Events.Add(levels.ArtifactLevelUp, Refresh);
        Events.Add(levels.ArtifactPromote, Refresh);
        Events.Add(levels.ArtifactReset, Refresh);
        Events.Add(news.On<rs_artifact_mounted>(), _ => Refresh());
        Events.Add(Session.ReConnectDel, RefreshList); // there are none until they are listed
        Events.Add(news.On<rs_artifact_list>(), _ => RefreshList());
        Events.Add(news.On<rs_artifact_add>(), _ => RefreshList());
        base.OnEnableUI();
    }

    protected override void ShowWorn()
    {
        base.ShowWorn();
        ArtifactKnightBonusLevelLabel.SetText($"+{Model.ArtifactTotalKnightBonusGoldLevelAmount}");
        var sets = Model.MyCurrentEquippedArtifacts.OfType<MyArtifact>().Where(item => item.ArtifactSetData != null).GroupBy(item => item.ArtifactSetData!.Index).ToList();
        var together = sets.FindAll(set => set.Count() > 1);
        for (var type = 0; type < Pieces.Length; type++)
        {
            var item = Model.MyCurrentEquippedArtifacts[type];
            Pieces[type].Show(item != null);
            Groups.ElementAtOrDefault(type).Show(item != null);
            if (item == null) continue;
            var group = together.FindIndex(set => set.Contains(item)) is >= 0 and var found ? found : Alone;
            Groups.ElementAtOrDefault(type).SetColour(colours[group]);
            if (Pieces[type].SpriteName == parts[group][type]) continue;
            Pieces[type].SpriteName = parts[group][type];
            if (hasPutOn && group != Alone) PieceLit?.PlayEffect(type);
        }
        if (hasPutOn && together is [var only] && only.Count() == Pieces.Length) EmblemLit?.PlayEffect();
        hasPutOn = false;
        Together.SetText(together.Count == 0 ? K75Text.Get("1300150") : string.Join('\n', together
            .OrderByDescending(set => (set.Count(), set.Max(item => item.Grade), set.Max(item => item.Level), set.Key))
            .SelectMany(set => Effects(set.Key, set.Count()))));
    }

    protected override void Open(MyArtifact item) => UI_PopupArtifactUpgrade.Open(item);

    protected override void TellLoadout()
    {
        GeneralUtils.PlayButtonClickSound_Type1(3);
        Session.On_rq_artifact_activeslot();
    }

    protected override void TellWorn(MyArtifact item)
    {
        hasPutOn = true;
        GeneralUtils.PlayArtifactChangeSound();
        Session.On_rq_artifact_changemount(Items.Loadout, item.SerialID);
    }

    /// <summary>What so many parts of a set do together.</summary>
    static IEnumerable<string> Effects(int key, int parts) => !K75TableUtil.Instant.dicAllArtifactSet.TryGetValue(key, out var set) ? [] :
        set.SetEffectString.Where((_, step) => parts >= BS_DATA.ArtifactSetEffectCount[step]).Select(effect => K75Text.Get("1300151", set.Name) + effect);
}
