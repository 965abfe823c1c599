/*
 * Checks what the server keeps of accounts, guilds, devices and the world, and what a start makes
 * of it after a broken save, a damaged file or a change of version. Many tests play on the shared
 * game: they change something, stop it, alter files in its folder, restart it and look at what was
 * loaded. The others open a Storage of their own on a temporary folder and dispose it before they
 * open the next. An earlier copy of a file lies beside it under the same name with .previous
 * added, so a test that damages a file has to reckon with both.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;
using System.Text;
using System.Text.Json;
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class StorageTests : OnlineTest
{
    [Fact]
    public void WhatCantBeKeptHasNeverHappened()
    {
        var client = game.Join().Login();
        var server = game.Server;
        var aside = game.folder + "-aside";
        Directory.Move(game.folder, aside); // as if the disk were gone
        client.Session.On_rq_unregister_game();
        game.Run(0.1f);
        Assert.Single(TakeFailures());
        // The account in memory may show no trace of the request either: anything but 0 here would
        // be a value that no file holds and that the next start would lose.
        Assert.Equal(0, server.Visitors.Single().Account!.UnregisteredAt);
        Assert.False(client.Host.HasQuit);

        Directory.Move(aside, game.folder);
        client.Session.On_rq_unregister_game();
        game.Run(0.1f);
        Assert.NotEqual(0, server.Visitors.Single().Account!.UnregisteredAt);
        client.Confirm();
        Assert.True(client.Host.HasQuit);
    }

    [Fact]
    public void AKillBetweenTwoCopiesLosesNobody()
    {
        var client = game.Join().Login();
        var player = client.Models.mlAccount.userid;
        game.Stop();
        var file = Path.Combine(game.folder, $"player-{player}.json");
        // Leaves only the earlier copy, as if the kill had come after the old file was put aside
        // and before a new one took its name. An earlier copy may be there already, hence the
        // overwriting.
        File.Move(file, file + ".previous", overwrite: true);
        game.Run(0.1f);
        game.Restart();
        game.Until(() => client.Session.GetLoginComplete);
        Assert.Equal(player, game.Server.Visitors.Single().Account!.UserId);
    }

    /// <summary>As some backups put them back. The administrator may write anyway.</summary>
    [Fact]
    public void AFolderOfFilesThatMayOnlyBeReadIsPlayedOn()
    {
        var client = game.Join().Login();
        game.Run(1);
        game.Stop();
        foreach (var file in Directory.GetFiles(game.folder)) File.SetAttributes(file, FileAttributes.ReadOnly);
        game.Restart(client);
        // Two rounds, because the second change has to get past whatever the first has left, such
        // as an earlier copy that may still be marked. Each restart makes the name come from the
        // files and not from memory.
        foreach (var name in (string[])["Timo", "Timea"])
        {
            Account.Money[CurrencyType.PT_DIAMOND] = 10_000;
            client.Session.On_rq_change_nickname(name);
            game.Run(0.1f);
            game.Restart(client);
            Assert.Equal(name, Account.Nickname);
        }
        foreach (var file in Directory.GetFiles(game.folder)) File.SetAttributes(file, FileAttributes.Normal); // or Windows keeps them
    }

    /// <summary>What a raid pays, and that it was won, lie in several files.</summary>
    [Fact]
    public void AChangeOfSeveralFilesIsWholeWheneverAKillComes()
    {
        using var folder = new TemporaryFolder();
        SafeFile.Write(Accounts(stage: 0));
        var steps = SafeFile.Steps(Accounts(stage: 1)).Count();
        // Tries kills after 0, 1, 2 … steps and counts how many of the first ones leave the old
        // stage. Three new contents and their list make 4 steps: if kills after 0 to 3 of them
        // leave stage 1 and the next doesn't, this is 4.
        var decided = Enumerable.Range(0, steps + 1).TakeWhile(kill => StageAfter(kill) == 1).Count();
        Assert.InRange(decided, 4, 5); // the new contents and their list are there
        // From there on each kill, up to the one after the last step, must end in the new stage.
        // Stage 1 would mean that a change already decided can still be lost.
        Assert.All(Enumerable.Range(decided, steps + 1 - decided), kill => Assert.Equal(2, StageAfter(kill)));
        // A list that couldn't be deleted isn't taken for that of the next change.
        Assert.All(Enumerable.Range(0, decided), kill => Assert.Equal(2, StageAfter(steps - 1, kill)));

        // Changes to stage 2, 3 … that are broken off after so many steps.
        int StageAfter(params int[] kills)
        {
            // Starts from a whole stage 1 and breaks off one change per kill. StageAfter(steps -
            // 1, 2) leaves out the last step of the change to stage 2, then takes only 2 steps of
            // the change to stage 3.
            SafeFile.Write(Accounts(stage: 1));
            // Steps does its work while it is enumerated, so Take lets that many happen and drops
            // the rest, as a kill would. The comparison makes sure that there were as many as
            // asked for.
            for (var i = 0; i < kills.Length; i++) Assert.Equal(kills[i], SafeFile.Steps(Accounts(i + 2)).Take(kills[i]).Count());
            // Opening the folder is what finishes or drops the broken change. A mixture of old and
            // new files would give more than one distinct stage below.
            using var storage = new Storage(folder.Path, new());
            Assert.Equal(3, storage.Accounts.Count);
            return Assert.Single(storage.Accounts.Select(account => account.Stage).Distinct());
        }

        (string, byte[])[] Accounts(int stage) => [.. new[] { 1001, 1002, 1003 }.Select(player =>
            (folder.File($"player-{player}.json"), Encoding.UTF8.GetBytes($$"""{"UserId":{{player}},"Stage":{{stage}}}""")))];
    }

    [Fact]
    public void AnOlderGameTouchesNothingThatANewerOneKeeps()
    {
        using var folder = new TemporaryFolder();
        using (Open()) { }
        File.WriteAllText(folder.File("keeper.json"), $$"""{"Version":{{Storage.Version + 1}}}""");
        folder.Write("player-1001.json", """{"UserId":1001,"Glory":7,"Money":{"PT_GLORY":3}}""");
        folder.Write("player-1001.json.new", "whole"); // a kill has broken off a change
        folder.Write("change", "player-1001.json");
        folder.Write("address.json", "{}");
        // Names and contents are taken while the broken change is still pending. An opening that
        // settled it before looking at the version would move or delete a file, and the comparison
        // would show that.
        var before = All();
        Assert.Throws<NewerAccountsException>(Open);
        Assert.Equal(before, All());

        Storage Open() => new(folder.Path, new());
        string[] All() => [.. Directory.GetFiles(folder.Path).Order().Select(file => $"{file}: {File.ReadAllText(file)}")];
    }

    [Fact]
    public void WhatEarlierVersionsHaveKeptIsPutAsideAndTheLastFewStay()
    {
        using var folder = new TemporaryFolder();
        // Storage.Version + 4 rounds, so that more is put aside than may stay. Version 0 is a
        // folder without keeper.json. The earlier copy of that file goes too, or a version could
        // be read from there.
        for (var version = -4; version < Storage.Version; version++)
        {
            if (version != 0) folder.Write("keeper.json", $$"""{"Version":{{version}}}"""); else File.Delete(folder.File("keeper.json"));
            File.Delete(folder.File("keeper.json.previous"));
            // Rebirths tells the rounds apart: the last, Storage.Version - 1, writes
            // Storage.Version + 9, which is looked for at the end. Saving changes this file, so
            // its exact text can only come from a copy made before.
            folder.Write("player-1001.json", $$"""{"UserId":1001,"Rebirths":{{version + 10}},"Earlier":1}""");
            for (var start = 0; start < 2; start++) // the second has nothing to put aside
            {
                using var storage = new Storage(folder.Path, new());
                storage.Find(1001)!.Nickname = "Ann";
                storage.Save();
            }
        }
        var copies = Directory.GetFiles(folder.Path, "version-*");
        Assert.Equal(3, copies.Length);
        ZipFile.ExtractToDirectory(folder.File($"version-{Storage.Version - 1}.zip"), folder.File("back"));
        Assert.Equal($$"""{"UserId":1001,"Rebirths":{{Storage.Version + 9}},"Earlier":1}""", File.ReadAllText(folder.File("back/player-1001.json")));
    }

    /// <summary>The road has become harder. No level is lost, and no night carries him beyond where he has been.</summary>
    [Theory]
    [InlineData(null, true)] // monsters had the level of their stage
    [InlineData("""{"3000":2000}""", true)]
    [InlineData("""{"61":61}""", false)] // somebody has written another stage into the file, to stand there
    public void WhoeverStoodOnAnotherRoadStaysAmongHisEquals(string? levels, bool moves)
    {
        var client = game.Join().Login();
        game.Run(0.1f);
        client.Session.On_rq_gold_sync_v2(0, 0, 0, [], []); // his absence counts from here
        game.Run(0.1f);
        var (file, session) = (Path.Combine(game.folder, $"player-{Account.UserId}.json"), Account.SessionId);
        game.Leave(client);
        game.Stop();
        var old = JsonNode.Parse(File.ReadAllBytes(file))!.AsObject();
        // RoadLevels says which level a stage had when the file was written. 3000 with level 2000
        // tells of another road; an entry for 61 says nothing about stage 3000, so he stays there.
        old[nameof(Account.RoadLevels)] = levels == null ? null : JsonNode.Parse(levels);
        foreach (var stage in new[] { nameof(Account.Stage), nameof(Account.TopStage), nameof(Account.BestStage) }) old[stage] = 3000;
        old[nameof(Account.HeroLevel)] = 32;
        File.WriteAllText(file, old.ToJsonString());
        game.Restart();
        var stands = game.Server.Storage.Accounts.Single().Stage;
        // The level he met on stage 3000. Whoever is moved must stand on the last stage that
        // doesn't exceed it: its own level is at most met, and that of the next at least met + 1.
        // If there is no next stage, int.MaxValue leaves the upper end open.
        var met = levels == null ? 3000 : 2000;
        if (moves) Assert.InRange(met, CStageInfo_Manager.Instance.GetInfo(stands)!.Level, (CStageInfo_Manager.Instance.GetInfo(stands + 1)?.Level ?? int.MaxValue) - 1);
        else Assert.Equal(3000, stands);
        // The night has to count as time away, yet it may not move him: the last check finds him
        // on the stage where the start had put him.
        game.Server.Host.Clock.Skip(12 * 3600);
        client = game.Join();
        client.Mine(() => K75NetData.Instant).RegisterSessionID(session);
        client.Login();
        game.Run(0.1f);
        Assert.InRange(client.Models.mlGame.OfflineRewardInfoData.progresstime, 12 * 3600, 13 * 3600);
        Assert.Equal(moves ? ["mail.steeper"] : [], Account.Mailbox.Select(mail => mail.Title));
        foreach (var letter in Account.Mailbox.ToList()) client.Mine(() => client.Session.On_rq_mail_confirm(letter.Id, 0));
        game.Run(0.1f);
        Assert.Empty(Account.Mailbox);
        game.Restart(client);
        Assert.Empty(Account.Mailbox); // he has had his letter
        Assert.Equal((stands, stands, 32), (Account.Stage, client.Models.mlGame.PlayStage, client.Models.mlGame.HeroLevel));
    }

    /// <summary>Wherever an account of another road stood, and whatever somebody has written there.</summary>
    [Fact]
    public void NobodyIsMovedTwiceOrOffTheRoad()
    {
        using var folder = new TemporaryFolder();
        // Account 1001 + i stands on stood[i], and Open sorts by account, so Zip pairs them
        // rightly: 101 belongs to 1005. Whoever stood at -5 or 0 has to come out at 1, the others
        // between 1 and where they were.
        int[] stood = [-5, 0, 1, 2, 101, 800, 1250, 2550, 3000, 9999];
        for (var i = 0; i < stood.Length; i++) File.WriteAllText(folder.File($"player-{1001 + i}.json"), $$"""{"UserId":{{1001 + i}},"Stage":{{stood[i]}},"TopStage":3000}""");
        var stand = Open();
        Assert.All(stood.Zip(stand), one => Assert.InRange(one.Second, 1, Math.Max(1, one.First)));
        Assert.Equal(stand, Open());

        List<int> Open()
        {
            using var storage = new Storage(folder.Path, new());
            // Each account is changed through Find, so that Save has something to write. Otherwise
            // the second Open would only repeat the first move on the same old files and prove
            // nothing.
            foreach (var account in storage.Accounts) storage.Find(account.UserId)!.Rebirths++;
            storage.Save();
            return [.. storage.Accounts.OrderBy(account => account.UserId).Select(account => account.Stage)];
        }
    }

    /// <summary>Reports of gold come every few seconds, and may be lost with half a minute of the road.</summary>
    [Fact]
    public void APowerCutTakesNothingThatThePlayerHasAskedFor()
    {
        var client = game.Join().Login();
        Report();
        client.Session.On_rq_collect_attendance();
        Report();
        Report();
        game.Stop();
        // An empty file is what a power cut can leave of the last writing, so the start has to use
        // the earlier copy. That one must have the day already: the reports after the request may
        // not leave it in the newest file alone.
        File.WriteAllText(Path.Combine(game.folder, $"player-{client.Models.mlAccount.userid}.json"), "");
        game.Restart();
        Assert.Equal(1, game.Server.Storage.Accounts.Single().DaysAttended);

        void Report()
        {
            game.Run(2);
            client.Session.On_rq_gold_sync_v2(0, 0, 0, [], []);
            game.Run(0.1f);
        }
    }

    [Fact]
    public void TwoServersNeverShareTheirAccounts() =>
        Assert.Throws<AccountsInUseException>(() => new GameServer(BuiltGame.Content, game.folder));

    [Fact]
    public void WhoOnlyKnocksLeavesNothing()
    {
        game.Join().Login();
        var before = Kept();
        var stranger = game.Join();
        stranger.Session.Connect();
        game.Run(0.5f);
        var numbers = stranger.Collect<rs_register_device>();
        // With 64 characters the stranger is given a number, with 65 the answer has none. Neither
        // may leave anything in the files.
        foreach (var length in new[] { 64, 65 })
            stranger.Mine(() => stranger.Session.Socket.Send(new rq_register_device { machineid = K75NetData.Instant.Encipher(new('x', length)) }.ToPacket()));
        game.Run(0.1f);
        Assert.Equal([false, true], numbers.Select(answer => answer.deviceid.Count == 0));
        Assert.Equal(before, Kept());

        string Kept() => string.Concat(Directory.GetFiles(game.folder, "*.json").Order().Select(File.ReadAllText));
    }

    [Fact]
    public void AnAccountForgetsItsOldestDeviceForASixth()
    {
        var storage = game.Server.Storage;
        // Five devices stay for an account. The letters a to e fill it, f pushes out a, and a,
        // coming back as a new one, pushes out b, which leaves c, d, e, f, a. The device of 1002
        // doesn't count among them.
        foreach (var serial in "abcdefa") storage.Note(new(serial, $"{serial}", 1001));
        storage.Note(new(1, "other's", 1002));
        Assert.Equal(["c", "d", "e", "f", "a", "other's"], storage.Devices.Select(device => device.Serial));
    }

    /// <summary>The device or the guild of whoever had it would open the newcomer's account, or know him as somebody else.</summary>
    [Theory]
    [InlineData("device")]
    [InlineData("guild")]
    [InlineData("damaged file")]
    public void TheNumberOfALostAccountIsNotGivenAgain(string trace)
    {
        var client = game.Join().Login();
        var player = client.Models.mlAccount.userid;
        // Each case leaves one trace of the number: the list of devices, the founder's name in a
        // guild, or a file that can't be read. The others are deleted below with their earlier
        // copies, from which the account could come back.
        if (trace == "guild") game.Server.Storage.Found(Person.Find(game.Server, player)!, game.Server.Now);
        game.Server.Publish();
        game.Leave(client);
        game.Stop();
        foreach (var file in Directory.GetFiles(game.folder, $"player-{player}.json*"))
            if (trace == "damaged file") File.WriteAllText(file, "{"); else File.Delete(file);
        if (trace != "device")
            foreach (var file in Directory.GetFiles(game.folder, "devices.json*")) File.Delete(file);
        game.Restart();
        Assert.Equal(trace == "damaged file", game.complaints.Exists(text => text.Contains($"player-{player}.json")));
        Assert.True(game.Join().Login().Models.mlAccount.userid > player);
    }

    [Fact]
    public void ACopyOfAnAccountIsNamedAndLeftAlone()
    {
        var player = game.Join().Login().Models.mlAccount.userid;
        game.Stop();
        // For player 1001 these are player-1001 (copy).json and player-1008.json, both with UserId
        // 1001 inside. Neither name fits its contents, so neither may be loaded as an account.
        string[] copies = [$"player-{player} (copy).json", $"player-{player + 7}.json"];
        foreach (var copy in copies) File.Copy(Path.Combine(game.folder, $"player-{player}.json"), Path.Combine(game.folder, copy));
        game.Restart();
        Assert.Equal(player, Assert.Single(game.Server.Storage.Accounts).UserId);
        Assert.All(copies, copy => Assert.Contains(game.complaints, text => text.Contains(copy)));
        Assert.All(copies, copy => Assert.True(File.Exists(Path.Combine(game.folder, copy))));
    }

    [Fact]
    public void DevicesAreTakenOverFromAnOldWorld()
    {
        game.Join().Login();
        game.Stop();
        File.Move(Path.Combine(game.folder, "devices.json"), Path.Combine(game.folder, "world.json"), overwrite: true);
        game.Restart();
        // A change of the world gives Publish a reason to write world.json, where the devices were
        // found. The second start shows that they outlast this.
        game.Server.World.LastGuild++;
        game.Server.Publish();
        game.Restart();
        Assert.Single(game.Server.Storage.Devices);
    }

    /// <summary>The world had all guilds then.</summary>
    [Fact]
    public void GuildsAreTakenOverFromAnOldWorld()
    {
        var player = game.Join().Login().Models.mlAccount.userid;
        var owls = game.Server.Storage.Found(Person.Find(game.Server, player)!, game.Server.Now);
        owls.Say(player, "Hoo?", game.Server.Now);
        owls.Open(1, owls.RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now).Damages[player] = 5;
        game.Server.Publish();
        var before = Guilds();
        game.Stop();
        var (world, files) = (Path.Combine(game.folder, "world.json"), Directory.GetFiles(game.folder, "guild-*.json"));
        Assert.Equal(5, files.Length);
        // Cuts off the closing brace of the world and adds the guilds as its last property. This
        // needs a file that ends with that brace and has a property before it.
        File.WriteAllText(world, $"{File.ReadAllText(world)[..^1]},\"Guilds\":[{string.Join(',', files.Select(File.ReadAllText))}]}}");
        foreach (var file in Directory.GetFiles(game.folder, "guild-*")) File.Delete(file);

        game.Restart();
        Assert.Equal(before, Guilds());
        Assert.Equal(files.Order(), Directory.GetFiles(game.folder, "guild-*.json").Order());
        // From now on only the files count.
        owls = game.Server.Storage.FindGuildOf(player)!;
        // He was its only member, so the guild ends, and of the five there are four left. A fifth
        // after the restart would have come from a list in the world.
        owls.Remove(Person.Find(game.Server, player)!);
        game.Server.Publish();
        game.Stop();
        File.WriteAllText(world, "{"); // not even if the copy before it has to do
        game.Restart();
        Assert.Equal(4, game.Server.Storage.Guilds.Count());

        string Guilds() => JsonSerializer.Serialize(game.Server.Storage.Guilds.OrderBy(guild => guild.Serial));
    }

    [Fact]
    public void AGuildThatEndsLeavesNothingAndItsNumberIsNotGivenAgain()
    {
        var player = Person.Find(game.Server, game.Join().Login().Models.mlAccount.userid)!;
        // Four guilds are there already, so the first number is 5. Each guild ends and loses its
        // files before the restart, yet the numbers have to go on with 6 and 7.
        for (var serial = 5; serial < 8; serial++)
        {
            var guild = game.Server.Storage.Found(player, game.Server.Now);
            Assert.Equal(serial, guild.Serial);
            game.Server.Publish();
            game.Server.Storage.Use(guild).Remove(player);
            game.Server.Publish();
            Assert.Empty(Directory.GetFiles(game.folder, $"guild-{serial}.json*"));
            game.Restart();
        }
        Assert.Null(game.Server.Storage.FindGuildOf(player.UserId));
    }

    [Fact]
    public void AWorldThatADiskHasBrokenGivesNoNumberTwice()
    {
        var player = Person.Find(game.Server, game.Join().Login().Models.mlAccount.userid)!;
        // The argument also sets the world's count of raids. When world.json is broken, the file
        // of guild 5 still tells both numbers.
        game.Server.Storage.Found(player, game.Server.Now).Open(game.Server.World.LastRaid = 8, new Guild().RaidLevel(RaidRarityType.Rare), CharacterArea.NONE, game.Server.Now);
        game.Server.Publish();
        game.Stop();
        File.WriteAllText(Path.Combine(game.folder, "world.json"), "{");
        game.Restart();
        // Do takes back what its action has done when that throws: Found uses up 6 here, and
        // afterwards 6 is given once more.
        game.Server.Do(() =>
        {
            game.Server.Storage.Found();
            throw new IOException();
        });
        Assert.Equal((6, 8), (game.Server.Storage.Found().Serial, game.Server.World.LastRaid));
    }

    [Fact]
    public void WhoseMoveToAnotherGuildCantBeKeptIsWhereHeWas()
    {
        var player = Person.Find(game.Server, game.Join().Login().Models.mlAccount.userid)!;
        var (server, storage) = (game.Server, game.Server.Storage);
        storage.FindGuild(1)!.Add(player, server.Now);
        server.Publish();
        server.Do(() =>
        {
            storage.FindGuild(1)!.Remove(player);
            storage.Found(player, server.Now);
            storage.FindGuild(2)!.Members.Clear();
            // Within the action the changes can be seen already: guild 5 has come and guild 2,
            // without members, no longer counts, so 4 + 1 - 1 = 4.
            Assert.Equal((5, 4), (storage.PeekGuildOf(player.UserId)!.Serial, storage.Guilds.Count()));
            throw new IOException();
        });
        // All of it is taken back together: he is in guild 1, guild 2 counts again and guild 5 is
        // gone, so that its number is free for the next.
        Assert.Equal((1, 4), (storage.PeekGuildOf(player.UserId)!.Serial, storage.Guilds.Count()));
        Assert.Equal(5, storage.Found().Serial);
    }

    /// <summary>Weeks and waits were kept otherwise then.</summary>
    [Fact]
    public void AccountsFromBeforeSeasonsKeepWhatTheyHad()
    {
        // Brings the server into the week that the file below numbers 2924, so that its entries
        // belong to week and week - 1.
        game.Server.Host.Clock.Skip(Weeks.Length + 3600);
        game.Stop();
        File.WriteAllText(Path.Combine(game.folder, "player-1001.json"), """
            {"LastAttended":20465,"TowerPoints":{"Week":2924,"Points":292400},"LastTowerPoints":{"Week":2923,"Points":292300},"TowerRewardedWeek":2923,
            "Duels":{"Week":2924,"Fought":2,"Won":1,"Rewarded":[3]},"LastDuels":{"Week":2923,"Fought":5,"Won":4,"Rewarded":[]},"DuelsRewardedWeek":2922,
            "SafeBoxes":15,"SafeBoxesAt":1767612600,"GuildWeekPaid":2923,"FreeSummons":{"21":1768294800},"PointsByWeek":{"2923":10,"2924":12},
            "Mailbox":[{"Id":1,"Kind":1,"What":15,"Amount":5,"Title":"0","Message":"mail.day//1","SentAt":1768208400}],"GrownAt":{"PT_DUNGEON_TICKET":1767603600},
            "MarketRests":{"Equipment":1768215600},"SupporterPacks":{"2":1770800400},"UserId":1001,"SessionId":"old","DeviceId":1}
            """);
        game.Restart();
        var (account, week) = (game.Server.Storage.Peek(1001)!, game.Server.Week);
        // The tower was paid for 2923, which is week - 1. The duels were paid only for 2922, so
        // that week - 1 must still be open for them.
        Assert.Equal((292400, 292300, true), (account.TowerSeason.In(week).Points, account.TowerSeason.In(week - 1).Points, account.TowerSeason.HasPaid(week - 1)));
        Assert.Equal((1, 4, false), (account.DuelSeason.In(week).Won, account.DuelSeason.In(week - 1).Won, account.DuelSeason.HasPaid(week - 1)));
        Assert.Equal((12, 10, true), (account.RebirthSeason.In(week).Points, account.RebirthSeason.In(week - 1).Points, account.RebirthSeason.HasPaid(week - 1)));
        Assert.Equal((1768294800, 1768215600, 1770800400), (account.SummonWaits[21].End, account.MarketWaits[MarketType.Equipment].End, account.SupporterTerms[2].End));
        Assert.Equal((1767612600, 1767603600, 1768208400), (account.SafeBoxesAt, account.GrownAt[CurrencyType.PT_DUNGEON_TICKET], account.Mailbox[0].SentAt));
    }

    /// <summary>There are three times as many now. He finds himself where he was: what he has won would take the same levels.</summary>
    [Fact]
    public void WhoeverHadWonTheLastFloorOfADungeonIsNotSentDown()
    {
        game.Stop();
        File.WriteAllText(Path.Combine(game.folder, "player-1001.json"), """{"DungeonFloors":{"3":20,"7":1,"8":10},"UserId":1001,"SessionId":"old"}""");
        game.Restart();
        var floors = game.Server.Storage.Peek(1001)!.DungeonFloors;
        game.Server.Host.Enter();
        // Floor 20 of dungeon 3 must have become one recommended for level 951 to 970, and those
        // of dungeons 7 and 8 for 260 to 279 and 518 to 537. The pairs rely on the order in the
        // file.
        Assert.All(floors.Zip([951, 260, 518]), won => Assert.InRange(K75DungeonModel.FindFloor(won.First.Key, won.First.Value)!.Recommend_Level, won.Second, won.Second + 19));
    }

    /// <summary>Their days and weeks began nine hours before ours, which are universal here. Tests begin on a Monday.</summary>
    [Theory]
    [InlineData(20, 22, 0)] // of that evening
    [InlineData(20, 33, 1)] // the next morning
    [InlineData(33, 34, 0)]
    public void AGiftOfTheEarlierClockIsNeitherLostNorDoubled(int playedUntil, int now, int gifts)
    {
        // The hours of the cases count from here. The clock stands at hour 9 already, so only the
        // rest is skipped: 22 skips 13 hours, 33 skips 24.
        var monday = game.Server.Now - 9 * 3600;
        game.Server.Host.Clock.Skip((now - 9) * 3600);
        game.Stop();
        File.WriteAllText(Path.Combine(game.folder, "player-1001.json"), $$$"""
            {"UserId":1001,"SessionId":"old","LastAttended":{{{monday / 86400 + 1}}},"DaysAttended":1,"PlayedAt":{{{monday + playedUntil * 3600}}},
            "DuelSeason":{"Latest":{},"Former":{}},
            "TowerSeason":{"Latest":{"Points":2,"BeganAt":{{{monday - 5 * 3600}}}},"Former":{"Points":1,"BeganAt":{{{monday - 50 * 3600}}}},"PaidAt":{{{monday - 6 * 3600}}}}}
            """);
        game.Restart();
        var client = game.Join();
        client.Mine(() => K75NetData.Instant).RegisterSessionID("old");
        client.Login();
        // Asks twice, since a second gift on the same day would be one too many: the count may go
        // from 1 to 2 at most.
        for (var i = 0; i < 2; i++) client.Session.On_rq_collect_attendance();
        game.Run(0.1f);
        Assert.Equal(1 + gifts, Account.DaysAttended);
        // The page with 2 points began five hours before monday and still counts for the present
        // week, and the payment six hours before it for the week that has passed.
        var (season, week) = (Account.TowerSeason, game.Server.Week);
        Assert.Equal((2, 1, true), (season.In(week).Points, season.In(week - 1).Points, season.HasPaid(week - 1)));
        Assert.Empty(Account.DuelSeason.Pages);
    }
}
