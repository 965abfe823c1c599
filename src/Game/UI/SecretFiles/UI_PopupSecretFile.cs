using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The secret files: books that open when the player has all knights of whom they tell. One at a time lies open in the
/// list. Whoever opens the popup may choose by <see cref="K75SecretFileModel.CurViewType"/> of how many stars they are.
/// </summary>
public sealed class UI_PopupSecretFile : UI_PopupBase
{
    // Bound by name from the layout.
    public UIToggleController? tabBtns, charTypeToggles; // by kind, and by stars; the first of those has all
    public UILabel? kProgressLabel;
    public UIScrollView? View;
    public UIColumn? Files;
    public SecretFileGroupItem? RecordDummy; // the first of the list; the others are copies
    public SecretFileBody? Body;
    public Node? NoFiles;

    readonly List<SecretFileGroupItem> rows = [];

    static K75SecretFileModel Model => Models.mSecretFile;

    int TargetType => (tabBtns?.Selected ?? 0) + 1;

    protected override void OnStartUI()
    {
        if (tabBtns != null) Events.Add(tabBtns.Changed, _ => ShowTab());
        if (charTypeToggles == null) return;
        for (var stars = 1; stars < charTypeToggles.Toggles.Length; stars++) charTypeToggles.SetTabLabel(stars, $"{stars}");
        Events.Add(charTypeToggles.Changed, stars =>
        {
            Model.CurViewType = stars;
            ShowTab();
        });
    }

    protected override void OnEnableUI()
    {
        Events.Busy<rq_secretfile_levelup>(Body?.levelUpBtnObj?.Button);
        Events.Add(NetworkEvent.Instance.On<rs_secretfile_levelup>(), _ => UpdateItem());
        Events.Add(NetworkEvent.Instance.On<rs_login_complete>(), _ => UpdateItem());
        Events.Add(Model.notice_event, _ => UpdateItem());
        tabBtns?.Set(0, report: false);
        charTypeToggles?.Set(Model.CurViewType, report: false);
        ShowTab();
    }

    protected override void OnDisableUI() => Model.CurViewType = 0;

    void ShowTab()
    {
        Fold();
        UpdateItem();
        View?.ResetPosition();
    }

    /// <summary>Shows everything anew. The open file stays open, and under the pointer, wherever it has moved in the list.</summary>
    public void UpdateItem()
    {
        var place = OpenRow?.Node.Position.Y;
        var all = Model.FindAllTargetSecretFiles(TargetType);
        var shown = all.FindAll(file => Model.CurViewType == 0 || file.Table.StarNumber == Model.CurViewType);
        kProgressLabel.SetText(K75Text.Get("1300537", all.Count(file => file.IsOpen), all.Count));
        for (var tab = 0; tab < tabBtns?.Toggles.Length; tab++)
            tabBtns.SetTabNotice(tab, Model.FindAllTargetSecretFiles(tab + 1).Exists(file => file.IsOpenNoticeOn || file.IsBuffNoticeOn));
        NoFiles.Show(shown.Count == 0);
        while (rows.Count < shown.Count && AddRow()) { }
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Show(i < shown.Count);
            if (i < shown.Count) rows[i].SetData(shown[i]);
        }
        PlaceBody();
        if (place is not { } before || OpenRow is not { } open) return;
        Files?.Arrange();
        if (open.Node.Position.Y == before) return;
        View?.Stop();
        View?.MoveBy(new(0, before - open.Node.Position.Y));
    }

    bool AddRow()
    {
        if (RecordDummy == null) return false;
        var row = rows.Count == 0 ? RecordDummy : RecordDummy.Node.Copy().Get<SecretFileGroupItem>()!;
        // The tutorial points at the first by this name.
        row.Node.Name = string.Create(CultureInfo.InvariantCulture, $"RecordDummy_{rows.Count:D8}");
        row.Node.Get<UIButton>().OnClick(() => Toggle(row));
        rows.Add(row);
        return true;
    }

    void Toggle(SecretFileGroupItem row)
    {
        if (row.File is not { } file) return;
        if (row == OpenRow)
        {
            Fold();
            PlaceBody();
            Files?.Arrange(); // or the view would find nothing amiss yet
            View?.Restrict();
            GeneralUtils.PlaySecretFileSound(0);
            return;
        }
        GeneralUtils.PlaySecretFileSound(1);
        Body?.SetData(file);
        Body.Show();
        PlaceBody();
        Files?.Arrange();
        // All of it is to be seen.
        View?.GlideTo(rows.IndexOf(row) * (row.Node.Get<UIWidget>()!.Height + Files!.Gap));
        // The lesson about them needs something to celebrate, also for those who have been here.
        if (file.IsOpenNoticeOn || file.IsOpen && TutorialManagerEx.IsTutorialActive) Announce("1300520", K75Text.Get("1300522"), file, file.ClearOpenNotice);
        else if (file.IsBuffNoticeOn)
        {
            var lines = file.GetBuffDataWithNotice(out var order);
            var why = K75Text.Get("1300523", K75Text.Get(file.Table.NameLocalize), RankView.WordOf(file.SetLowRank));
            Announce("1300521", string.Join("\n", order.Select(line => K75Text.Get(lines.Buff_Sys_Local![line])).Prepend(why)), file, file.ClearBuffNotice);
        }
    }

    /// <summary>Celebrates what is new in a file, which only then shows it.</summary>
    void Announce(string title, string text, SecretFileRecord file, Action clear)
    {
        Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP, isMuteOpenSound: true)?.SetData(title, file, text, () =>
        {
            clear();
            Model.BroadcastNotice();
        });
        GeneralUtils.PlaySecretFileSound(3);
    }

    // The records are others after each login.
    bool IsOpen(SecretFileGroupItem row) => row.File?.Table == Body?.File?.Table;

    SecretFileGroupItem? OpenRow => Body is { Node.ActiveSelf: true } ? rows.Find(row => row.Node.ActiveSelf && IsOpen(row)) : null;

    void Fold() => Body.Show(false);

    /// <summary>Lays the open pages below their file.</summary>
    void PlaceBody()
    {
        var open = OpenRow;
        foreach (var row in rows) row.ExpendBtn.SetSprite(row == open ? "arrow-up" : "arrow-down");
        if (Body == null) return;
        Body.Show(open != null);
        if (open == null) return;
        Body.SetData(open.File!);
        Body.Node.SiblingIndex = Body.Node.Parent!.Children.Count;
        Body.Node.SiblingIndex = open.Node.SiblingIndex + 1;
    }

    void OnClickInfoBtn() => Popups.RequestOpenPopUpUI<UI_PopupRankingInfo>(UI_TYPE.UI_POPUP_RANKING_INFO)?.SwitchMode(2);
}
