using Hourgate.Game;
using Hourgate.Tests.Game;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>What no single row of the battles' tables can show: that each of them can be entered, fought and won.</summary>
public sealed class BattleTests : GameTest
{
    /// <summary>Screens put dungeons behind their doors by these numbers, and open a floor once the one below is won.</summary>
    [Fact]
    public void DungeonsFillTheirDoorsAndFloorsFollowEachOther()
    {
        var floors = CDungeonFloorData_Manager.Instance.GetInfoList().ToLookup(floor => floor.DungeonInfoIndex);
        foreach (var kind in CDungeonInfo_Manager.Instance.GetInfoList().GroupBy(dungeon => dungeon.type))
            Assert.Equal(Enumerable.Range(1, kind.Count()), kind.Select(dungeon => dungeon.Order).Order());
        Assert.All(CDungeonInfo_Manager.Instance.GetInfoList(), dungeon =>
        {
            Assert.InRange(dungeon.Index, 1, sbyte.MaxValue);
            Assert.True(floors[dungeon.Index].Count() >= 10);
            Assert.Equal(Enumerable.Range(1, floors[dungeon.Index].Count()), floors[dungeon.Index].Select(floor => floor.FloorCount));
        });
    }

    /// <summary>The more an echo bans, the fewer are left; new players have none of the greatest.</summary>
    [Fact]
    public void EveryMissionLeavesAPartyOfSimpleKnights()
    {
        var simple = CCharacter_Manager.Instance.GetInfoList().Where(row => row is { Type: CharacterType.UNIT, EvolutionGrade: 0, Rank: <= 3 }).ToArray();
        var bans = CDungeonFloorBan_Manager.Instance.GetInfoList();
        Assert.All(bans, ban => Assert.True(simple.Count(knight => !ban.IsBanKnight(knight)) >= 5, $"floor {ban.Floor_Index} with the echo of {ban.Cha_Index}"));
        var floors = K75DungeonModel.GetDungeonFloorListByType(8).Count;
        Assert.All(bans.GroupBy(ban => ban.Cha_Index), echo => Assert.Equal(floors, echo.Count()));
    }

    /// <summary>Each moment that a figure tells lets a whole attack go, so two fists must strike half as hard.</summary>
    [Fact]
    public void WhoeverStrikesTwiceStrikesNoHarder()
    {
        var twice = from row in CCharacter_Manager.Instance.GetInfoList()
                    let blows = host.Figures.Find(row.ImageName)?.Rig.Find("attack")?.Events.Count(moment => moment.Name.StartsWith("attack")) ?? 1
                    where blows > 1
                    select (row.ImageName, Damage: blows * CCharacterSkill_Manager.Instance.GetInfo(row.Index)!.NEffectValuePercent);
        Assert.Superset(new HashSet<string> { "boss", "scorpion", "elder", "raid-dragon", "raid-leviathan", "raid-titan" }, twice.Select(one => one.ImageName).ToHashSet());
        Assert.All(twice, one => Assert.Equal(100, one.Damage));
    }

    /// <summary>The game opens a room by the names in its row, and pays for whom it finds there.</summary>
    [Fact]
    public void TheTowersRoomsHoldWhatTheirFloorsPayFor()
    {
        var floors = CDestroyFloorData_Manager.Instance.GetInfoList().Where(floor => floor.FloorNum > 0).ToArray();
        Assert.Equal(Enumerable.Range(1, 70), floors.Select(floor => floor.FloorNum));
        Assert.All(floors, floor =>
        {
            var row = CDestroyRoomData_Manager.Instance.GetInfo(floor.RoomData[0])!;
            var room = host.Layouts.Find($"{CImagePath_Manager.Instance.GetInfo(row.RoomLevelPath)!.Path}{row.RoomLevelName}.prefab")!.Build(host.SceneRoot);
            var packs = room.Children.Select(child => child.Get<DGodLevelAtomic>()!).ToArray();
            Assert.All(packs, pack => Assert.Equal(CharacterType.DMONSTER, CCharacter_Manager.Instance.GetInfo(pack.charTableIndex)?.Type));
            Assert.Equal(floor.FloorKillPoint, packs.Sum(pack => pack.wCharCount * pack.hCharCount * (pack.monstarGrade switch
            {
                StageMonsterGrade.UNIT => floor.MonsterKillPoint,
                StageMonsterGrade.MID_BOSS => floor.MidBossKillPoint,
                _ => floor.BossKillPoint,
            })));
            room.Destroy();
        });
    }

    /// <summary>Nothing deals any yet, so one in the table would deceive whoever balances the tower.</summary>
    [Fact]
    public void NoFloorOfTheTowerHasABurden() =>
        Assert.All(CDestroyFloorData_Manager.Instance.GetInfoList(), floor => Assert.Equal((0, 0), (floor.FloorSysEffectIndex, floor.FloorSysEffectValuePercent)));

    /// <summary>The effect takes whom to call for its value, which no check follows.</summary>
    [Fact]
    public void RaidBossesCallSomebodyWhoExists()
    {
        var called = CCharacter_Manager.Instance.GetInfoList().Where(row => row.Type == CharacterType.RAID_BOSS)
            .SelectMany(boss => boss.SpecialSkills.SelectMany(skill => CSpecialSkill_Manager.Instance.GetInfo(skill)!.ABuffSysInfo))
            .Where(buff => CSysEffect_Manager.Instance.GetInfo(buff.BuffSysEffectIndex)?.SysType == SysEffectType.SUMMON_PET)
            .Select(buff => CCharacter_Manager.Instance.GetInfo(buff.BuffSysValuePercent)?.Type);
        CharacterType?[] each = [CharacterType.RAID_SUMMON_PET, CharacterType.RAID_SUMMON_OBSTACLE];
        Assert.Equal([.. each, .. each, .. each], called);
    }
}
