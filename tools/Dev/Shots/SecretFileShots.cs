/*
 * Shows the popup of secret files in different states of its records. Open fills a party, makes a
 * record for each file in the table, opens the popup and lets it settle; the other shots build on
 * that. Those that change records do so after Open and before Tap picks a file, and they broadcast
 * the notice in between.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class SecretFileShots
{
    [Shot("secrets", After = 1)]
    static void Closed(Host host) => Open(host);

    /// <summary>Two knights, some of them promoted, and dust for one page.</summary>
    [Shot("secrets-open", After = 1)]
    static void Lies(Host host)
    {
        Open(host);
        Tap(host, 0);
    }

    [Shot("secrets-missing", After = 1)]
    static void Missing(Host host)
    {
        Open(host);
        Tap(host, 5);
    }

    /// <summary>Its last knight has just come.</summary>
    [Shot("secrets-new", After = 1)]
    static void New(Host host)
    {
        Open(host);
        // The status alone is only stored in the record; the broadcast after it tells the others.
        Models.mSecretFile.FindSecretFileByIndex(2009950)!.SetOpenNoticeStatus(SecretFileRecord.NoticeStatus.Notice);
        Models.mSecretFile.BroadcastNotice();
        Tap(host, 0);
    }

    /// <summary>All who are in it have been promoted.</summary>
    [Shot("secrets-line", After = 1)]
    static void Line(Host host)
    {
        Open(host);
        var file = Models.mSecretFile.FindAllTargetSecretFiles(1)[0];
        // Knights of the file whom the player doesn't hold are passed over.
        foreach (var knight in file.Table.Target_Index) Characters.FindHoldCharacter(knight)?.promotionLv = 4;
        // The record has to look at its knights again after their promotion, before its buff
        // notice is checked and broadcast.
        file.CheckCharacters();
        file.CheckBuffNotice();
        Models.mSecretFile.BroadcastNotice();
        Tap(host, 0);
    }

    [Shot("secrets-about", After = 1)]
    static void About(Host host)
    {
        Open(host);
        Popups.RequestOpenPopUpUI<UI_PopupRankingInfo>(UI_TYPE.UI_POPUP_RANKING_INFO)!.SwitchMode(2);
    }

    internal static void Open(Host host)
    {
        SampleParty.Fill(stage: 27, level: 130, 1, 2, 36, 15, 45, 52, 25, 59, 24, 10);
        SampleParty.OpenLobby(host);
        var files = CSecretFile_Set_Manager.Instance.GetInfoList();
        // Indexes and levels run parallel, and the levels go 1, 2, 3, 1 and so on.
        Models.mSecretFile.CreateRecords(new() { order = K75SecretFileModel.Replaces, tableindexs = [.. files.Select(file => file.Index)], levels = [.. files.Select((_, place) => (short)(place % 3 + 1))] });
        Money.SetValue(CurrencyType.PT_SECRET_DUST, 128, permitSetGold: false);
        Popups.RequestOpenPopUpUI(UI_TYPE.UI_EVENT_COLLECT_CHARACTER_POPUP);
        // Tap looks for items in the scene, so they need this time to appear.
        host.Run(0.5f);
    }

    /// <summary>
    /// The place counts from 0 in the order in which the items are found, and there must be more
    /// items than that.
    /// </summary>
    static void Tap(Host host, int place) => host.GlobalRoot.GetAllBelow<SecretFileGroupItem>()[place].Node.Get<UIButton>()!.Click();
}
