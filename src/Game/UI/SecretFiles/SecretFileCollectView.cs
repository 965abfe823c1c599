using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The secret files that tell of a knight, and of whom besides. A tap leaves him for the list of those with as many stars.
/// </summary>
public sealed class SecretFileCollectView : UI_MonoBase
{
    public UIWrapContentController? List; // bound by name from the layout

    List<SecretFileRecord> fileList = [];

    public void Open(K75CharacterData knight)
    {
        UI_Open();
        var index = K75CharacterUtil.GetOriginKnightTable(knight.table!).Index;
        fileList = Models.mSecretFile.FindAllTargetSecretFiles(1).FindAll(file => file.Table.Target_Index.Contains(index));
        List?.Reset(fileList.Count);
    }

    protected override void OnStartUI() => List?.SetOnItemUpdate<SecretFileCard>((row, index) => row.SetData(fileList[index]));

    void OnFile()
    {
        if (UIButton.Current?.Node.Get<SecretFileGroupItem>()?.File is not { } file) return;
        foreach (var open in new[] { UI_TYPE.UI_CHARACTER_DETAIL_POP_UP, UI_TYPE.UI_EVENT_COLLECT_CHARACTER_POPUP })
            Popups.RequestClosePopUpUI(open, closeImmediately: true, isMuteCloseSound: true);
        Models.mSecretFile.CurViewType = file.Table.StarNumber;
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_EVENT_COLLECT_CHARACTER_POPUP);
    }
}

/// <summary>A secret file with the first of its knights.</summary>
public sealed class SecretFileCard : UIViewBase
{
    // Bound by name from the layout.
    public SecretFileGroupItem? File;
    public SecretFileCharItem[] knights = [];

    public void SetData(SecretFileRecord file)
    {
        File?.SetData(file);
        File?.ExpendBtn.SetSprite("arrow-right");
        for (var i = 0; i < knights.Length; i++) knights[i].SetData(file.Table.Target_Index.ElementAtOrDefault(i));
    }
}
