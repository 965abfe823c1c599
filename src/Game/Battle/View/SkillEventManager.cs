using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Cuts into a battle when something great happens: a skill, an entrance, a boss. The battle goes on below. It fills its
/// widget, which lies over the stage, over the tower or over the preview of skills.
/// </summary>
public sealed class SkillEventManager : Component
{
    public enum EventType { Skill, Spawn, SpecialSkill, ExSpecialSkill, Boss, BossSkill }

    public enum Place { Stage, Tower, Preview }

    /// <summary>What differs between the places.</summary>
    /// <param name="Size">Of the field that the rows for this place are made for.</param>
    /// <param name="Order">What it lies above; unsaid that is up to the layout.</param>
    /// <param name="ShowsAll">One cuts off the other. Otherwise they wait for each other, and chance has a word.</param>
    sealed record Rules(Vec2 Size, int? Order, bool ShowsAll = false);

    const int TypeTemplate = 1;

    static readonly Rules[] rulesOf =
    [
        new(new(720, 630), GameRenderLayer.K75CutInLOrder),
        new(new(1440, 720), GameRenderLayer.K75CutInLOrder),
        new(new(720, 630), null, ShowsAll: true),
    ];

    /// <summary>Set by the layout.</summary>
    public Place place;

    readonly float[] waits = new float[2]; // seconds until the next one may come: of all, and of what a boss threatens with
    Node field = null!; // in the units of the rows, from the lower left corner
    NoticeDirection pictures = null!;

    /// <summary>Whether something is seen, or was cleared away before its end.</summary>
    public bool IsPlaying => waits[0] > 0;

    Rules Here => rulesOf[(int)place];

    /// <summary>Plays the cut-in of an event, if it has one and comes in time. One that comes too early is lost.</summary>
    /// <param name="index">Of the row that knows the cut-in: a character, a special skill, or for bosses the cut-in itself.</param>
    /// <returns>Whether it plays.</returns>
    public bool OnEvent(EventType eventType, int index)
    {
        var cutsOff = Here.ShowsAll || eventType == EventType.ExSpecialSkill;
        ref var wait = ref waits[eventType == EventType.BossSkill ? 1 : 0];
        if (!IsRunning || wait > 0 && !cutsOff || CNoticeDirection_Manager.Instance.GetInfo(RowOf(eventType, index)) is not { } row) return false;
        // The battle's own chance: on the road, cut-ins add to the gauge of extra skills.
        if (!Here.ShowsAll && K75EntityManager.Instant.Chance.Next(1, 99) >= row.Probability) return false;
        if (cutsOff) Clear();
        wait = row.DirectionPlayTime;
        Play(row);
        return true;
    }

    /// <summary>Ends all that plays.</summary>
    public void Clear()
    {
        pictures.Stop();
        foreach (var child in field.Children.ToArray())
            if (child != pictures.Node) child.Destroy();
    }

    protected override void OnCreated()
    {
        field = new("Field", Node);
        pictures = new Node("Pictures", field).Add<NoticeDirection>();
    }

    protected override void OnStarted()
    {
        if (Here.Order is { } order) Node.GetOrAdd<UIPanel>().SortingOrder = order;
    }

    protected override void OnFrame()
    {
        // Who comes in time mustn't depend on pauses, or they would change the battle. Only that of the stage pauses.
        if (place == Place.Stage && Journey.MainBattlePause) return;
        for (var i = 0; i < waits.Length; i++) waits[i] -= Host.Clock.Delta;
    }

    protected override void OnDisabled() => Clear();

    static int RowOf(EventType eventType, int index) => eventType switch
    {
        EventType.Skill => CCharacter_Manager.Instance.GetInfo(index)?.NoticeDirectionSkillIndex ?? 0,
        EventType.Spawn => CCharacter_Manager.Instance.GetInfo(index)?.NoticeDirectionSpawnIndex ?? 0,
        EventType.Boss => index,
        _ => CSpecialSkill_Manager.Instance.GetInfo(index)?.NoticeDirectionIndex ?? 0,
    };

    void Play(NoticeDirection_Info row)
    {
        var size = Node.Get<UIWidget>() is { Width: > 0 } widget ? new Vec2(widget.Width, widget.Height) : Here.Size;
        var scale = size.X / Here.Size.X;
        (field.Position, field.Scale) = (size / -2, new(scale, scale));
        if (row.DirectionType == TypeTemplate) ShowTemplate(row, scale);
        else pictures.Play(row, size.Y / Here.Size.Y / scale);
    }

    /// <summary>A layout that plays by itself.</summary>
    void ShowTemplate(NoticeDirection_Info row, float scale)
    {
        var path = $"{CImagePath_Manager.Instance.GetInfo(row.Pictures[0].ImagePath)?.Path}{row.Pictures[0].ImageName}.prefab";
        if (Host.Layouts.Find(path)?.Build(field) is not { } shown) return;
        // Wide fields are low for their width, but not the tower's.
        if (row.ResolutionType == 1 && scale > 1 && place != Place.Tower) shown.Position = new(0, -0.7f * Here.Size.X * (scale - 1) / scale);
        After(row.DirectionPlayTime, () => shown.OrNone()?.Destroy());
    }
}
