using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The secret files: books about knights, whose lines give lasting bonuses to whoever has all of them.</summary>
public sealed class K75SecretFileModel : K75Model
{
    /// <summary>The one that the tutorial opens.</summary>
    const int FirstLesson = 2009950;

    /// <summary>Marks a list that takes the place of the one before.</summary>
    public const byte Replaces = 0x80;

    readonly List<SecretFileRecord> secretFileRecords = [];

    /// <summary>Told whether there is something that the player hasn't seen.</summary>
    public readonly Handlers<bool> notice_event = new();

    /// <summary>How many stars the files have that the popup shows, or will when it opens; 0 for all.</summary>
    public int CurViewType;

    public IReadOnlyList<SecretFileRecord> GetSecretFileList() => secretFileRecords;
    public SecretFileRecord? FindSecretFileByIndex(int tableIndex) => secretFileRecords.Find(file => file.Table.Index == tableIndex);

    /// <summary>The files of a tab: those with news first, then the others that are open. A lesson has its own before all.</summary>
    public List<SecretFileRecord> FindAllTargetSecretFiles(int targetType) =>
    [
        .. from file in secretFileRecords
           where file.Table.Target_Type == targetType
           orderby TutorialManagerEx.IsTutorialActive && file.IsOpen && file.Table.Index == FirstLesson descending,
               file.IsOpen descending, file.IsOpenNoticeOn descending, file.Table.StarNumber descending, file.Level descending, file.Table.Index
           select file,
    ];

    public static SecretFile_LvUp_Info? GetSecretFileLevel(int group, int level) => Levels(group).ElementAtOrDefault(level - 1);
    public static int GetSecretFileMaxLevel(int group) => Levels(group).LastOrDefault()?.Level ?? 0;

    /// <summary>What the promotions of a file's knights, taken together, multiply its bonuses with.</summary>
    public static float GetPromoSysValue(int promotionSum) =>
        CSecretFile_PromoUP_Manager.Instance.GetInfoList().FirstOrDefault(row => row.RequireTotalPromo == promotionSum)?.Buff_Sys_PerPromoUP ?? 1;

    /// <summary>Adds what the open files give.</summary>
    internal void AddEffects(K75SysEffect sum)
    {
        foreach (var file in secretFileRecords)
            if (file.IsOpen) AddEffects(sum, file.Table, file.Level, file.CharPromoLv);
    }

    /// <summary>Adds what an open file gives whose knights have these promotion levels.</summary>
    public static void AddEffects(K75SysEffect sum, SecretFile_Set_Info file, int level, IReadOnlyList<int> promotions)
    {
        if (GetSecretFileLevel(file.Index, level)?.Buff_Sys_Value is not { } values) return;
        var factor = GetPromoSysValue(promotions.Sum(promotion => promotion - 1));
        for (var line = 0; line < file.Buff_Sys_index.Length && file.Buff_Sys_index[line] != 0; line++)
            if (promotions.All(promotion => promotion >= file.Require_PromoLevel[line]))
                sum.AddValue(CSysEffect_Manager.Instance.GetInfo(file.Buff_Sys_index[line]), factor * values[line]);
    }

    public bool IsHaveNotice() => secretFileRecords.Exists(file => file.IsOpenNoticeOn || file.IsBuffNoticeOn);
    public void BroadcastNotice() => notice_event.Call(this, IsHaveNotice());

    /// <summary>Counts the knights of all files anew.</summary>
    public void UpdateRecords()
    {
        UpdateEffects();
        foreach (var file in secretFileRecords) file.CheckCharacters();
    }

    /// <summary>A knight has come: that may have opened a file.</summary>
    public void CheckNoticeOpen()
    {
        foreach (var file in secretFileRecords) file.CheckOpenNotice();
        BroadcastNotice();
    }

    /// <summary>A knight was promoted: that may have opened a line.</summary>
    public void CheckNoticeBuff()
    {
        foreach (var file in secretFileRecords) file.CheckBuffNotice();
        BroadcastNotice();
    }

    public void CreateRecords(rs_secretfile_list answer)
    {
        if (!Fits(answer, answer.tableindexs, answer.levels)) return;
        if ((answer.order & Replaces) != 0) secretFileRecords.Clear();
        foreach (var (index, level) in answer.tableindexs.Zip(answer.levels))
            if (FindSecretFileByIndex(index) == null && CSecretFile_Set_Manager.Instance.GetInfo(index) is { } row) secretFileRecords.Add(new(row, level));
        UpdateEffects();
        BroadcastNotice();
    }

    public void UpdateRecords(rs_secretfile_levelup answer)
    {
        if (answer.result != 0 || FindSecretFileByIndex(answer.tableindex) is not { } file) return;
        file.Level = answer.curlevel;
        UpdateEffects();
        Money.SetValue(CurrencyType.PT_SECRET_DUST, answer.propertyAmount, permitSetGold: false);
    }

    static void UpdateEffects() => K75SysEffectManager.Instant.SetDirtyFlags(K75SysEffectGroup.SecretFile);

    static IEnumerable<SecretFile_LvUp_Info> Levels(int group) => K75TableUtil.Instant.SecretFileLevels[group];
}
