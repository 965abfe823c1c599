using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A secret file in a list. It stays sealed until the player has all of its knights, and has been told so. It stands on
/// the layout piece "secret-file".
/// </summary>
public sealed class SecretFileGroupItem : UIViewBase
{
    // Bound by name from the layout piece.
    public UICharIconBGController? Frame;
    public UISprite? charFaceIcon, rankIcon, ExpendBtn;
    public UILabel? collectNameLabel, collectCountLabel, LevelLabel;
    public GradeManager? starGrade;
    public Node? Seal, noticeObj;

    public SecretFileRecord? File { get; private set; }

    public void SetData(SecretFileRecord file)
    {
        (File, dataIndex) = (file, file.Table.Index);
        var isRevealed = file.IsOpen && !file.IsOpenNoticeOn;
        Frame?.SetImage(file.Table.StarNumber);
        charFaceIcon.SetSprite(file.Table.SetImagePath);
        Seal.Show(!isRevealed);
        collectNameLabel.SetText(K75Text.Get(file.Table.NameLocalize));
        starGrade?.SetGrade_byGridTable(file.Table.StarNumber);
        LevelLabel.SetText(K75Text.Get("1300538", file.Level));
        LevelLabel.Show(isRevealed);
        collectCountLabel.SetText($"{file.CurrentCollectCount}/{file.TotalCollectCount}");
        collectCountLabel.Show(!isRevealed);
        rankIcon.SetSprite(GeneralUtils.GetCharRarityTextSprite(file.SetLowRank));
        rankIcon.Show(isRevealed);
        noticeObj.Show(file.IsOpenNoticeOn || file.IsBuffNoticeOn);
    }
}
