/*
 * Fights a guild's raid boss with a client and a server that each keep their own count of his
 * health. The constructor joins the guild, goes through the menus and returns as the battle
 * begins, so each test starts with nearly the whole minute left. Tests then compare the client's
 * scene with the guild's open raid in the server's storage, or write damage there as if other
 * members had struck. Delays, lost lines and a stopped server show that the server's count decides
 * and that no damage or ticket is lost.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>A member of a guild goes and fights the boss of its raid.</summary>
public sealed class RaidBattleJourneyTests : JourneyTest
{
    /// <summary>
    /// Kept apart from the game's own count, to be compared with what the server has booked for the
    /// player.
    /// </summary>
    double dealt; // to the boss and his helpers

    public RaidBattleJourneyTests()
    {
        // Server and client both need the level, as it is set here without a message between them.
        Account.HeroLevel = client.Models.mlGame.HeroLevel = 3;
        OpenLobby();
        client.Mine(() => client.Session.On_rq_join_guild(1));
        game.Run(0.2f);
        Tap("World", "Guild raid", "Take part", "Fight", "Fight");
        // Listens before the battle starts, so that the first blow counts too. Only blows of the
        // player's own side during the battle are added.
        client.Mine(() => K75UIActionManager.Instant.damage_action_event.Add(blow =>
        {
            if (RaidScene.Instant!.SceneState == ArenaState.Battle && blow.Source is K75Character { CharAttr.myChar: true }) dealt += blow.Damage.ToDouble();
        }));
        game.Until(() => Scene.SceneState == ArenaState.Battle);
    }

    K75RaidModel Raids => client.Models.mlRaid;
    RaidScene Scene => client.Mine(() => RaidScene.Instant)!;
    Guild Guild => game.Server.Storage.FindGuildOf(Account.UserId)!;

    [Fact]
    public void AMinuteCountsForTheGuildAndTheNextOneFollows()
    {
        // Fallen knights are back after a second, so that the party keeps striking.
        client.Mine(() => K75PAM.Instant.RaidMyCharRespawnTime = 1);
        game.Until(() => Raids.UpgradePoint > 0);
        var health = Scene.Party.ActiveCharacters[0].CharAttr.totalHp;
        Assert.True(IsOnOffer());
        Tap("Health ×1.00");
        Assert.True(Sees("Health ×1.20"));
        // One point may or may not have been all he had, so the button is compared with what is
        // left and not with a fixed answer.
        Assert.Equal(Raids.UpgradePoint > 0, IsOnOffer());
        Assert.Equal(1.2, (Scene.Party.ActiveCharacters[0].CharAttr.totalHp / health).ToDouble(), 1e-6);
        // The limit leaves room for the whole minute of battle.
        game.Until(() => Sees("Until next time"), 70);
        client.Mine(() => hand.Tap(-504, -320)); // meant for the upgrade that was there
        Assert.Equal(dealt, Guild.OpenRaid!.Damages[Account.UserId], 1);
        Assert.Equal(5, Account.Has(CurrencyType.PT_GUILD_COIN));

        Tap("Once more");
        game.Until(() => Scene.SceneState == ArenaState.Battle);
        // The next battle has taken a ticket, and the upgrade bought in the last one is gone.
        Assert.Equal((1, 1), (Raids.RaidTicketCount, Raids.UpgradeMultipliers[1]));
        Assert.InRange(Scene.CurrentBattleTime, 59, 60);

        // A button that can't be used shows its disabled picture, so the two pictures are
        // compared.
        bool IsOnOffer() => client.Mine(() => client.Seen<RaidUpgradeButton>().First().Button!.Button is var attack && attack.NormalSprite != attack.DisabledSprite);
    }

    [Fact]
    public void WhoeverGivesUpGoesOnWithTheRoad()
    {
        game.Run(5);
        client.Mine(() => hand.Key(Key.Escape));
        game.Run(0.5f);
        var time = Scene.CurrentBattleTime;
        game.Run(2);
        // The clock stands still while the question is open.
        Assert.Equal(time, Scene.CurrentBattleTime);
        Tap("Give up");
        game.Until(() => Sees("Until next time"), 3);
        Tap("OK");
        game.Run(2);
        Assert.Equal((K75BattleType.MainBattle, MBSceneState.Battle), (client.Models.mlGame.BattleType, client.Mine(() => MBattleScene.Instant!.SceneState)));
        Assert.False(client.Host.Screen.IsLandscape);
    }

    [Fact]
    public void NobodyFightsForARaidThatHasJustEnded()
    {
        client.Mine(Scene.OnUIForceBattleGiveUp);
        game.Until(() => Sees("Once more"), 3);
        client.Mine(() => hand.Tap("Once more"));
        game.Run(0.2f);
        Assert.False(Sees("Once more"));
        // Puts the message straight to the client, just after he has asked for another battle: the
        // raid he asked for is over.
        client.Hear(new rs_guildraid_closeraid { openraidindex = Raids.CurrentRaid.LevelTable!.Index });
        game.Until(() => Sees("Until next time"), 3);
        Assert.Equal(ArenaState.None, Scene.SceneState);
    }

    [Fact]
    public void TheLastBlowWinsTheRaid()
    {
        // The bar reads like "40 / 100"; the second part is kept, because the next boss would
        // bring another number.
        var whole = Health.Split(" / ")[1];
        client.Mine(() => Scene.Monsters.Boss!.CharAttr.currHp = BigDecimal.ONE);
        // Leaves the boss one point on the server as well, so that the next report of damage fells
        // him there.
        game.Server.Storage.FindGuildOf(Account.UserId)!.OpenRaid!.Damages[Account.UserId] = Raids.CurrentRaid.CurrentHP.ToDouble() - 1;
        game.Until(() => Sees("Victory!"), 20);
        Assert.Equal($"0 / {whole}", Health); // not that of the next one, who is known by now
        game.Until(() => Sees("What is left"), 5);
        Assert.True(Sees("0 (0%)") && !Sees("Once more"));
        Assert.True(Guild.LastRaid!.IsWon);
    }

    [Fact]
    public void TheLastReportMayWinWhatLookedLost()
    {
        game.Until(() => Scene.CurrentBattleTime < 1.5f);
        // The client asks for the boss's health before the others strike, so he goes on believing
        // that plenty is left; only his last report shows that it was enough.
        client.Mine(client.Session.On_rq_guildraid_bosshp);
        game.Run(0.1f);
        OthersStrike(Raids.CurrentRaid.CurrentHP.ToDouble() - 1);
        game.Until(() => Sees("Your pay"), 10);
        Assert.True(Sees("Victory!") && Sees("0 (0%)") && !Sees("Once more"));
    }

    /// <summary>It comes when the result is open already.</summary>
    [Theory]
    [InlineData(0, "Until next time")]
    [InlineData(1e300, "Victory!")]
    public void TheServersWordStandsInTheEnd(double others, string outcome)
    {
        // Read before the raid is decided, while it is still the open one. A raid that isn't won
        // pays 5, a won one the reward of its level.
        var pay = others == 0 ? "5" : $"{Guild.OpenRaid!.Level.RewardAmount1}";
        game.Until(() => Scene.CurrentBattleTime < 1);
        // Delays the server's answer to the end of the battle, so the result opens with the
        // client's own guess and without pay, and is put right afterwards.
        game.Type("late 5");
        OthersStrike(others);
        game.Until(() => Sees("Your pay"), 5);
        Assert.True(Sees("Until next time") && !Sees(pay));
        game.Until(() => Sees(pay), 5);
        Assert.True(Sees(outcome));
    }

    [Fact]
    public void WhoeverHasNoLineWhenTheBossFallsIsToldAsSoonAsItIsBack()
    {
        var (me, guild) = (Account.UserId, Guild);
        var other = game.Join().Login();
        other.Mine(() => other.Session.On_rq_join_guild(guild.Serial));
        game.Run(0.1f);
        // Cuts off only the first player; the other member stays and sees the boss fall.
        game.Type($"drop {me}");
        var whole = Health.Split(" / ")[1];
        // More than any boss has, written where the first player gets no message of it.
        guild.OpenRaid!.Damages[987_654] = 1e300;
        other.Mine(other.Session.On_rq_guildraid_stat);
        game.Until(() => Sees("Your pay"), 10);
        Assert.Equal($"0 / {whole}", Health);
        Assert.True(Sees("Victory!"));
    }

    [Fact]
    public void BlowsOnHisHelpersTakeAsMuchOffTheBoss()
    {
        var before = Raids.CurrentRaid.CurrentHP;
        client.Mine(() =>
        {
            ((IBattlefield)Scene).CreateSummonPet(CCharacter_Manager.Instance.GetInfoList().First(row => row.Type == CharacterType.RAID_SUMMON_PET).Index, 1);
            // The helper just made is the last in the list.
            var helper = Scene.Monsters.ActiveCharacters[^1];
            // Calls the damage event by hand with a blow of 1000. No game time passes before the
            // check, so no other blow can blur the difference.
            K75UIActionManager.Instant.damage_action_event.Call(this, new(Scene.Party.ActiveCharacters[0], helper, K75SkillType.Normal, new(1000), false, SysEffectType.NONE));
        });
        Assert.Equal(1000, (before - Raids.CurrentRaid.CurrentHP).ToDouble(), 1);
        client.Mine(Scene.OnUIForceBattleGiveUp);
        client.Mine(() => client.Session.On_rq_guildraid_ranking((int)K75RaidModel.RankingListType.Current));
        game.Run(0.1f);
        // Looks only at what was said after the battle's end was answered, where the damage must
        // be reported for upgrades once.
        Assert.Single(client.Said().SkipWhile(line => line != "<- GUILDRAID_ENDBATTLE"), "-> GUILDRAID_ADDENCHANTGAUGE"); // which counts for upgrades
        var mine = Raids.GetRanking(K75RaidModel.RankingListType.Current).Single(one => one.UserSerial == Account.UserId);
        Assert.Equal(1000, mine.Score.ToDouble(), 1);
    }

    /// <summary>What the bar of the boss says.</summary>
    string Health => client.Host.SceneRoot.GetAllBelow<UI_Raid>().Single().BossHPLabel!.Text;

    /// <summary>
    /// Sets the total of a member who isn't played here; a second call replaces it.
    /// </summary>
    void OthersStrike(double damage) => Guild.OpenRaid!.Damages[987_654] = damage;

    /// <summary>The server has let him in, but he hasn't heard it.</summary>
    [Fact]
    public void ALineThatTakesTheNextBattleCostsNoTicket()
    {
        client.Mine(Scene.OnUIForceBattleGiveUp);
        game.Until(() => Sees("Once more"), 5);
        // Keeps the answer on its way while the line is cut, so the server has begun a battle that
        // the client knows nothing of.
        game.Type("late 5");
        Tap("Once more");
        game.Restart(client);
        game.Run(1);
        // Still the number from before the tap; the next battle that really starts brings it to 1.
        Assert.Equal(2, Raids.RaidTicketCount);
        Assert.True(Sees("5") && Sees("Once more"));
        Tap("Once more");
        game.Until(() => Scene.SceneState == ArenaState.Battle);
        Assert.Equal(1, Raids.RaidTicketCount);
    }

    [Fact]
    public void ALostLineCostsNoDamage()
    {
        game.Run(8);
        game.Restart(client);
        game.Until(() => Scene.CurrentBattleTime < 0.2f);
        // The server is away as the time runs out, so the scene stays at BattleFinish with no
        // result until it is back.
        game.Stop();
        game.Run(1.5f);
        Assert.Equal(ArenaState.BattleFinish, Scene.SceneState);
        game.Restart();
        game.Until(() => Sees("Until next time"));
        game.Run(5);
        // The damage from before the first break and from the end must both have arrived, and just
        // once.
        Assert.Equal(dealt, Guild.OpenRaid!.Damages[Account.UserId], 1);
        Assert.Equal(5, Account.Has(CurrencyType.PT_GUILD_COIN));
    }
}
