/*
 * Leads through the guild raid screens by sending made-up server answers and clicking the real
 * buttons. Entrance opens the raid tab with no raid running, and Busy builds on it with one under
 * way; the other shots start from one of these two. Tell sends the state of the raids, Gather a
 * large party and Rank a ranking. Shots that reach into a popup first call the shot that opens it,
 * because Screens.GetItem is expected to find it.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The rooms of guild raids, as if a server had told of them.</summary>
static class RaidShots
{
    /// <summary>One boss rests, the others wait for a guild that can pay.</summary>
    [Shot("raids", After = 0.5f)]
    static void Entrance(Host host)
    {
        GuildShots.Hall(host);
        Models.mlGuild.GuildRaidStoneInfo(new() { raidstone1 = 12_345, raidstone2 = 123, raidstone3 = 12 });
        Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.GoToNeedTab(UI_LobbyMain.MainLobbyMenuType.MAIN, UITabMenu_WorldMap.SubMenu.Raid);
        // The tab is opened and run for a moment before the state arrives, so it has to take up
        // the answer while it is on show.
        host.Run(0.1f);
        Tell(open: 0);
    }

    [Shot("raids-busy", After = 0.5f)]
    static void Busy(Host host)
    {
        Entrance(host);
        // Replaces the state that Entrance has just sent with no raid open.
        Tell(open: 212);
        Raids.RaidMyDeckInfo(new() { knights = [[Characters.Knights.First().tableIndex], [], [], []] }); // there is room for more
    }

    [Shot("raid", After = 0.5f)]
    static void Open(Host host)
    {
        Busy(host);
        Journey.SetHeroLevel(8);
        Page.RaidEntranceFrames[1].RaidInProgressBtn!.Button.Click();
    }

    [Shot("raid-opening", After = 0.5f)]
    static void Opening(Host host)
    {
        Entrance(host);
        Page.RaidEntranceFrames[2].RaidOpenBtn!.Button.Click();
    }

    [Shot("raid-boss", After = 0.5f)]
    static void Boss(Host host)
    {
        Busy(host);
        UI_PopUpRaidBossDetail.Open(Raids.RaidInfos[2]);
    }

    [Shot("raid-god", After = 0.5f)]
    static void God(Host host)
    {
        Open(host);
        Popup(UI_TYPE.UI_RAID_SELECT_GOD_POPUP);
    }

    /// <summary>Many knights, some of whom must stay at home.</summary>
    [Shot("raid-party", After = 0.5f)]
    static void Party(Host host)
    {
        Gather(host);
        Popup(UI_TYPE.UI_RAID_CHARACTER_POPUP);
    }

    [Shot("raid-reserve", After = 0.5f)]
    static void Reserve(Host host)
    {
        Party(host);
        Screens.GetItem<UI_PopupRaidCharacterList>(UI_TYPE.UI_RAID_CHARACTER_POPUP)!.RaidCharacterTypeToggles!.Set(1);
    }

    [Shot("raid-swap", After = 0.5f)]
    static void Swap(Host host)
    {
        Reserve(host);
        // Reserve[0] counts on Gather leaving knights at home; with an empty reserve the index
        // would throw.
        Popups.RequestOpenPopUpUI<UI_PopupRaidChangeCharacterList>(UI_TYPE.UI_RAID_CHANGE_CHARACTER_POPUP)!.SetData(Raids.Reserve[0]);
    }

    [Shot("raid-damage", After = 0.5f)]
    static void Damage(Host host)
    {
        Busy(host);
        Popup(UI_TYPE.UI_RAID_RANKING_POPUP);
        Rank(K75RaidModel.RankingListType.Current);
    }

    [Shot("raid-damage-epic", After = 0.5f)]
    static void OneBoss(Host host)
    {
        Damage(host);
        // The toggle is set before the ranking arrives, as if the server answered the player's
        // tap.
        Screens.GetItem<UI_PopupRaidRankingList>(UI_TYPE.UI_RAID_RANKING_POPUP)!.RankingTypeToggles!.Set(2);
        Rank(K75RaidModel.RankingListType.Epic);
    }

    [Shot("raid-rules", After = 0.5f)]
    static void Rules(Host host)
    {
        Busy(host);
        Popup(UI_TYPE.UI_RAID_INFO_POPUP);
    }

    [Shot("raid-rules-boss", After = 0.5f)]
    static void BossRules(Host host)
    {
        Rules(host);
        Screens.GetItem<UI_PopupRaidInfo>(UI_TYPE.UI_RAID_INFO_POPUP)!.Pages!.SelectTabMenu(2);
    }

    [Shot("guild-donation", After = 0.5f)]
    static void Donation(Host host)
    {
        Entrance(host);
        Money.SetValue(CurrencyType.PT_RAID_STONE1, 12_345, permitSetGold: false);
        Popup(UI_TYPE.UI_GUILD_DONATION_POPUP);
    }

    [Shot("raid-stones-double", After = 0.5f)]
    static void Double(Host host)
    {
        Donation(host);
        Popup(UI_TYPE.UI_POPUP_RAIDSTONE_BUFF_INFO);
    }

    /// <summary>
    /// Needs the raid tab that Entrance opens; a shot that asks for it earlier may run into null.
    /// </summary>
    static UITabMenu_Raid Page => Screens.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.raidUI!;

    static void Popup(UI_TYPE type) => Popups.RequestOpenPopUpUI(type);

    /// <summary>
    /// Health and damage pass through here before they enter a message, while levels, counts and
    /// times go in as they are. A new amount must do the same, or it would have another form than
    /// its neighbours.
    /// </summary>
    static double Stored(double amount) => new BigDecimal(amount).ToDoubleNoScale();

    /// <param name="open">The row of the raid that the guild fights.</param>
    static void Tell(int open)
    {
        // The second boss is the one fought: its maximum of 123.45e9 is sent again as maxbosshp,
        // and with 56.78e9 left it stands at about 46 percent. The one array serves as both the
        // maximum and the last health of the three.
        double[] health = [Stored(4e6), Stored(123.45e9), Stored(4e8)];
        // Lists of three go by boss. The first still rests for 79,000 seconds, almost 22 hours,
        // and the others for none. The 45,296 seconds that remain are 12 hours, 34 minutes and 56
        // seconds.
        Raids.RaidStatus(new()
        {
            openraidindex = open, joincontinentmask = 0b1010, immunesyseffects = [(int)SysEffectType.MAGICAL_DAMAGE_RESIST + 1], remaintime = 45_296, remaintickets = 3,
            bosslevels = [3, 12, 1], bossmaxhps = health, lastbosshps = health, bossdamages = [Stored(1200), Stored(5000), Stored(18_000)], raidopencoolremained = [79_000, 0, 0],
            curbosshp = Stored(56.78e9), maxbosshp = health[1], mydamage = Stored(1.23e9), mydamagerank = 4,
        });
        Raids.Net_rs_guildraid_tickettimer(new() { ticketcount = 3, remaintime = 3552 });
    }

    /// <summary>Twenty go, the others stay.</summary>
    static void Gather(Host host)
    {
        // Busy has to come first, since it sends a deck of a single knight; the new party and its
        // deck then take the place of the old.
        Busy(host);
        SampleParty.Fill(stage: 27, level: 27, [.. Enumerable.Range(1, 48)]);
        SampleParty.Raise();
        // The first twenty knights go into the first of four lists. Of the 48 numbers filled in
        // above, that leaves 28 for the reserve, which Swap draws on.
        Raids.RaidMyDeckInfo(new() { knights = [[.. Characters.Knights.Take(20).Select(knight => knight.tableIndex)], [], [], []] });
    }

    static void Rank(K75RaidModel.RankingListType type)
    {
        string[] names = ["Captain Sock", "Rye", "Two Left Feet", "Marigold", "Thunderpants", "Wolfgangetta II."];
        // Twenty-eight rows: ids run from 4 to 31, levels fall from 65 to 65 - 2 × 27 = 11, and
        // damage is 98.76e9 divided by the place, so the second has 49.38e9. The six names repeat
        // from the seventh row on. With more than 33 rows the levels would drop below zero.
        int[] all = [.. Enumerable.Range(0, 28)];
        Raids.RaidRanking(new()
        {
            type = (sbyte)type, raidlevelindex = 212, opencount = 34, lastopentime = 1_798_600_000, result = -1,
            userids = [.. all.Select(i => i + 4L)], levels = [.. all.Select(i => 65 - 2 * i)], nicknames = [.. all.Select(i => names[i % 6])], damages = [.. all.Select(i => Stored(98.76e9 / (i + 1)))],
        });
    }
}
