/*
 * Prepares the screens that show a knight for the shot tool. A method marked Shot builds a sample
 * game, opens a popup on it and leaves it open; After, Frames and Every on the mark give the
 * timing. Open serves the shots that need a knight of a chosen level and returns him, Show plays a
 * skill preview, and Tell opens a popup over the plain lobby. Steps that act on the popup just
 * opened take the last entry of Popups.OpenPopupList, so nothing else may open in between. Runs of
 * the host between the steps let the screen catch up.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class KnightShots
{
    [Shot("knight", After = 1)]
    static void Beginner(Host host) => Open(host, 17, level: 12, upgrades: 0, medals: 11);

    /// <summary>One with an extra skill, and numbers as long as they get.</summary>
    [Shot("knight-highest", After = 1)]
    static void Highest(Host host)
    {
        // 1e9 medals and 1200 upgrades make for wide numbers.
        Open(host, 25, level: 1000, upgrades: 1200, medals: 1e9);
        // Clicks the fifth skill icon below the popup. With fewer than five the index throws, so a
        // change to the popup's icons shows up here.
        Popups.OpenPopupList[^1].Node.GetAllBelow<SkillIconView>()[4].Node.Get<UIButton>()!.Click();
    }

    /// <summary>Right after an upgrade, while many more are on offer.</summary>
    [Shot("knight-upgraded", After = 0.2f)]
    static void Upgraded(Host host)
    {
        // 99 upgrades now, so that the answer below, with a count of 1, brings him to 100.
        var knight = Open(host, 4, level: 130, upgrades: 99, medals: 1e7);
        host.Run(1);
        var answer = new rs_char_levelup_dragonstone { serialno = knight.serialId, count = 1, dragonstonelevel = 100, dragonstone = 1e7 };
        // The model takes the new values first, then the event goes out, so listeners that read
        // the knight find 100 and not 99.
        Characters.Net_rs_char_levelup_dragonstone(answer);
        NetworkEvent.Instance.Call(answer);
    }

    [Shot("knight-runes", After = 1)]
    static void Runes(Host host)
    {
        // Has to come before Open, which builds the lobby and the popup.
        Journey.SetHeroLevel(30); // or the tab is still locked
        Open(host, 25, level: 130, upgrades: 26, medals: 0);
        LibraryShots.GiveRunes();
        var knight = Characters.FindCharacterFromSerialId(3)!;
        // The remainder binds before the sum: kinds with an even number take rank 4, those with an
        // odd one rank 5. Kind 3 is left out and gets no rune, so the picture has a gap too.
        knight.kinghtEquipedRune.SetEquipedRuneList([.. CRuneInfo_Manager.Instance.GetInfoList().Where(rune => rune.Rank == 4 + (int)rune.RuneType % 2 && (int)rune.RuneType != 3).Select(rune => rune.Index)]);
        Tab(1);
        // Gives the tapped tab a moment before KnightRunes is looked for, as First throws when
        // there is none.
        host.Run(0.1f);
        Popups.OpenPopupList[^1].Node.GetAllBelow<KnightRunes>().First().tabMenuCon!.Tap((int)RuneEquipmentType.Boot); // they have the longest words
    }

    [Shot("knight-files", After = 1)]
    static void Files(Host host)
    {
        // Starts from SecretFileShots and not from Open here, and so takes the knight with serial
        // 4 from whatever party that one sets up.
        SecretFileShots.Open(host);
        UI_PopUpCharacterDetail.Open(Characters.FindCharacterFromSerialId(4));
        Tab(2);
    }

    /// <summary>
    /// Call it only while the knight's popup is the last one opened, or the cast fails. The hero
    /// level is set before the tap, because a tab can be locked by level.
    /// </summary>
    static void Tab(int tab)
    {
        Journey.HeroLevel = 20;
        ((UI_PopUpCharacterDetail)Popups.OpenPopupList[^1]).mainTabToggleCon!.Tap(tab);
    }

    [Shot("knight-unheld", After = 1)]
    static void Unheld(Host host)
    {
        LobbyShots.Lobby(host);
        // This knight comes from SampleParty.Knight and not from a search by serial number, as in
        // Open.
        UI_PopUpCharacterDetail.Open(SampleParty.Knight(19));
    }

    [Shot("knight-skills", After = 1)]
    static void Skills(Host host)
    {
        // The knight's own popup stays open beneath the list of skills.
        var knight = Open(host, 25, level: 130, upgrades: 26, medals: 0);
        Popups.RequestOpenPopUpUI<UI_PopupKnightSkillInfo>(UI_TYPE.UI_POPUP_KNIGHT_SKILL_INFO)!.SetData(knight);
    }

    [Shot("god-skills", After = 1)]
    static void GodSkills(Host host)
    {
        LobbyShots.Lobby(host);
        Popups.RequestOpenPopUpUI<UI_PopupKnightSkillInfo>(UI_TYPE.UI_POPUP_KNIGHT_SKILL_INFO)!.SetSpecialSkillData(Characters.GodCharData!);
    }

    /// <summary>A blow, an arrow, a spell, a blessing, one who flies.</summary>
    [Shot("knight-preview", Frames = 6, Every = 0.4f, After = 0.4f)]
    static void Preview(Host host) => Show(host, 17, CharacterSkillType.NORMAL);

    [Shot("knight-preview-arrows", Frames = 6, Every = 0.4f, After = 0.4f)]
    static void Arrows(Host host) => Show(host, 25, CharacterSkillType.ACTIVE);

    [Shot("knight-preview-spell", Frames = 6, Every = 0.4f, After = 0.4f)]
    static void Spell(Host host) => Show(host, 22, CharacterSkillType.ACTIVE);

    [Shot("knight-preview-blessing", Frames = 6, Every = 0.4f, After = 0.4f)]
    static void Blessing(Host host) => Show(host, 19, CharacterSkillType.ACTIVE);

    /// <summary>
    /// Frames lie closer here than in the other previews: six of them span 5 × 0.15 = 0.75 seconds
    /// instead of 2.
    /// </summary>
    [Shot("knight-preview-charge", Frames = 6, Every = 0.15f, After = 0.4f)]
    static void Charge(Host host) => Show(host, 3, CharacterSkillType.ACTIVE);

    /// <summary>
    /// Opens the knight, then clicks the skill's icon and only then the preview button, since the
    /// preview is of the skill chosen. The enum's number is the place in skillIconViews, so the two
    /// must keep the same order.
    /// </summary>
    static void Show(Host host, int knight, CharacterSkillType skill)
    {
        LobbyShots.Lobby(host);
        UI_PopUpCharacterDetail.Open(SampleParty.Knight(knight));
        host.Run(0.3f);
        var popup = (UI_PopUpCharacterDetail)Popups.OpenPopupList[^1];
        popup.skillIconViews[(int)skill].Node.Get<UIButton>()!.Click();
        popup.skillPreviewBtn!.Get<UIButton>()!.Click();
    }

    [Shot("knight-story", After = 1)]
    static void Story(Host host) => Tell<UI_PopupCharacterStory>(host, UI_TYPE.UI_POPUP_CHARACTER_STORY).SetData(SampleParty.Knight(17));

    /// <summary>
    /// Searches the table for the first knight with an extra skill, as an index of 0 means he has
    /// none. First throws if no knight has one.
    /// </summary>
    [Shot("knight-extra", After = 1)]
    static void Extra(Host host) => Tell<UI_PopupExSkillDetailInfo>(host, UI_TYPE.UI_POPUP_EX_SKILL_DETAIL_INFO)
        .SetData(CSpecialSkill_Manager.Instance.GetInfo(K75TableUtil.Instant.dicAllCharacters.Values.First(knight => knight.table!.ExSpecialSkillIndex != 0).table!.ExSpecialSkillIndex)!);

    /// <summary>
    /// UI_MonoBase is enough as the type where nothing is called on the popup afterwards.
    /// </summary>
    [Shot("extra-skills", After = 1)]
    static void ExtraSkills(Host host) => Tell<UI_MonoBase>(host, UI_TYPE.UI_POPUP_EX_SKILL_INFO);

    [Shot("knight-about", After = 1)]
    static void About(Host host) => Tell<UI_MonoBase>(host, UI_TYPE.UI_POPUP_CHARACTER_DETAIL_INFO);

    [Shot("bonuses-about", After = 1)]
    static void Bonuses(Host host) => Tell<UI_MonoBase>(host, UI_TYPE.UI_STATUSINFO_POPUP);

    /// <summary>
    /// Returns the popup so that the caller can fill it with SetData. The lobby comes first, as it
    /// provides the game beneath.
    /// </summary>
    static T Tell<T>(Host host, UI_TYPE type) where T : UI_MonoBase
    {
        LobbyShots.Lobby(host);
        return Popups.RequestOpenPopUpUI<T>(type)!;
    }

    /// <summary>
    /// Puts the wanted knight first in the party, then looks him up by serial 3. Upgrades and
    /// medals are set through the handler for a server's answer, after the lobby is open and before
    /// the popup reads them. Only a knight with 0 upgrades gets the guide, which of these shots is
    /// Beginner alone.
    /// </summary>
    static K75CharacterData Open(Host host, int number, int level, int upgrades, double medals)
    {
        SampleParty.Fill(stage: 27, level, number, 2, 22, 4, 30);
        SampleParty.OpenLobby(host);
        var knight = Characters.FindCharacterFromSerialId(3)!;
        Characters.Net_rs_char_levelup_dragonstone(new() { serialno = knight.serialId, dragonstonelevel = upgrades, dragonstone = medals });
        host.Run(0.1f);
        UI_PopUpCharacterDetail.Open(knight, needGuide: upgrades == 0);
        return knight;
    }
}
