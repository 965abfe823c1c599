using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What the lines of a secret file give at one level, in parallel lists that end at the first effect 0.</summary>
public readonly record struct SecretFile_BuffData(int[]? BuffIndex, float[]? BuffValue, int[]? Buff_Sys_Local, int[]? Require_PromoLevel)
{
    public bool IsVaild => BuffIndex is { Length: > 0 };
}

/// <summary>
/// A secret file and how much of it the player has. It opens with its knights, and some of its lines with their
/// promotions; this device remembers which of that the player has seen.
/// </summary>
public sealed class SecretFileRecord
{
    public enum NoticeStatus { Default, Notice, Read }

    static Preferences Preferences => Host.Current.Preferences;

    public SecretFileRecord(SecretFile_Set_Info table, int level)
    {
        (Table, Level) = (table, level);
        CheckCharacters();
        // What is open from the start is no news, unless it was and the player hasn't seen it.
        if (IsOpen && !IsOpenNoticeOn) ClearOpenNotice();
        foreach (var line in LateLines())
            if (IsUnlocked(line) && GetBuffNoticeStatus(line) != NoticeStatus.Notice) SetBuffNoticeStatus(line, NoticeStatus.Read);
    }

    public SecretFile_Set_Info Table { get; }
    public int Level { get; set; }

    /// <summary>Whether the player has all of its knights.</summary>
    public bool IsOpen => CurrentCollectCount == TotalCollectCount;

    public int TotalCollectCount => CharPromoLv.Count;
    public int CurrentCollectCount { get; private set; }

    /// <summary>How often its knights were promoted, taken together.</summary>
    public int SumRankValue { get; private set; }

    /// <summary>The promotion level of each of its knights, also of those whom the player hasn't.</summary>
    public List<int> CharPromoLv { get; } = [];

    public int SetLowRank => CharPromoLv.DefaultIfEmpty(0).Min();

    public bool IsOpenNoticeOn => GetOpenNoticeStatus() == NoticeStatus.Notice;
    public bool IsBuffNoticeOn => LateLines().Any(line => GetBuffNoticeStatus(line) == NoticeStatus.Notice);

    /// <summary>Counts the knights anew.</summary>
    public void CheckCharacters()
    {
        (CurrentCollectCount, SumRankValue) = (0, 0);
        CharPromoLv.Clear();
        foreach (var index in Table.Target_Index.TakeWhile(index => index > 0))
        {
            var held = GetCharDataByIndex(index) is { onlySoulStone: false } knight ? knight : null;
            if (held != null) (CurrentCollectCount, SumRankValue) = (CurrentCollectCount + 1, SumRankValue + held.promotionLv - 1);
            CharPromoLv.Add((held ?? K75TableUtil.Instant.dicAllLibraryCharacters.GetValueOrDefault(index))?.promotionLv ?? 1);
        }
    }

    public static K75CharacterData? GetCharDataByIndex(int index) => Characters.FindHoldCharacter(index);
    public K75CharacterData? GetCharDataByOrder(int order) => GetCharDataByIndex(Table.Target_Index[order]);

    public SecretFile_BuffData GetBuffData(int level) => K75SecretFileModel.GetSecretFileLevel(Table.Index, level) is { } row
        ? new(Table.Buff_Sys_index, row.Buff_Sys_Value, Table.Buff_Sys_Local, Table.Require_PromoLevel) : default;

    /// <summary>What the present level gives, with the places of the lines that the player hasn't seen yet.</summary>
    public SecretFile_BuffData GetBuffDataWithNotice(out int[] order)
    {
        order = [.. LateLines().Where(line => GetBuffNoticeStatus(line) == NoticeStatus.Notice)];
        return GetBuffData(Level);
    }

    /// <summary>Whether all of its knights have a promotion level.</summary>
    public bool UnlockSetEffect(int requirePromoLv) => CharPromoLv.TrueForAll(level => level >= requirePromoLv);

    public NoticeStatus GetOpenNoticeStatus() => (NoticeStatus)Preferences.Get(OpenKey, 0);
    public void SetOpenNoticeStatus(NoticeStatus status) => Preferences.Set(OpenKey, (int)status);

    public void CheckOpenNotice()
    {
        if (IsOpen && GetOpenNoticeStatus() == NoticeStatus.Default) SetOpenNoticeStatus(NoticeStatus.Notice);
    }

    public void ClearOpenNotice() => SetOpenNoticeStatus(NoticeStatus.Read);

    public NoticeStatus GetBuffNoticeStatus(int buffOrder) => (NoticeStatus)Preferences.Get(LineKey(buffOrder), 0);
    public void SetBuffNoticeStatus(int buffOrder, NoticeStatus status) => Preferences.Set(LineKey(buffOrder), (int)status);

    public void CheckBuffNotice()
    {
        foreach (var line in LateLines())
            if (IsUnlocked(line) && GetBuffNoticeStatus(line) == NoticeStatus.Default) SetBuffNoticeStatus(line, NoticeStatus.Notice);
    }

    public void ClearBuffNotice()
    {
        foreach (var line in LateLines())
            if (GetBuffNoticeStatus(line) == NoticeStatus.Notice) SetBuffNoticeStatus(line, NoticeStatus.Read);
    }

    string OpenKey => K75NetData.At("SecretFile_" + Table.Index.ToString(CultureInfo.InvariantCulture));
    string LineKey(int line) => K75NetData.At(string.Create(CultureInfo.InvariantCulture, $"SecretFile_Buff_{Table.Index}_{line}"));

    bool IsUnlocked(int line) => UnlockSetEffect(Table.Require_PromoLevel[line]);

    /// <summary>The lines that don't open with the file itself: only these are news of their own.</summary>
    IEnumerable<int> LateLines() => !GetBuffData(Level).IsVaild ? [] :
        Table.Buff_Sys_index.TakeWhile(effect => effect != 0).Select((_, line) => line).Where(line => Table.Require_PromoLevel[line] > 1);
}
