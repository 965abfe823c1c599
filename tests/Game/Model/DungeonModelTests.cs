/*
 * Checks the dungeon model's list of damage dealt and its stand against senseless answers from the
 * server. The constructor fills a party first, since the list has an entry for each of its
 * members. Strike raises the damage event as a fight would, and the model sorts its list from
 * that.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game.Model;

public sealed class DungeonModelTests : GameTest
{
    public DungeonModelTests() => SampleParty.Fill(stage: 1, level: 1);

    [Fact]
    public void WhoHasDealtMostStandsFirstAndEqualsKeepTheirPlaces()
    {
        Dungeons.Net_rs_dungeon_start(new() { dungeonIndex = 1, tryFloor = 1 });
        Dungeons.ClearDamageAmount();
        var party = Characters.ActiveParty.ConvertAll(serial => Characters.FindCharacterFromSerialId(serial)!);
        // The first strike brings party[3] to the front, the equal one puts party[1] behind it,
        // and 25 lifts party[2] above both. Strikes by the other side and by the hero don't count.
        Strike(party[3], 10);
        Strike(party[1], 10);
        Strike(party[2], 25);
        Strike(party[0], 99, myChar: false);
        Strike(Characters.heroCharData, 99);
        Assert.Equal([party[2], party[3], party[1], party[0], party[4]], Dungeons.DamageAmounts.Select(feat => feat.Knight));
        Assert.Equal(25, Dungeons.DamageAmounts[0].Damage.ToDouble(), 6);
    }

    [Fact]
    public void AnswersThatMakeNoSenseChangeNothing()
    {
        Dungeons.Net_rs_dungeon_start(new() { dungeonIndex = 1, tryFloor = 999 });
        Dungeons.Net_rs_dungeon_start(new() { dungeonIndex = 99, tryFloor = int.MinValue });
        Dungeons.Net_rs_dungeon_data(new() { dungeonIndex = [1, 2], topFloorCount = [3], dungeonParam = [0, 0] });
        // No dungeon was started, as both starts above were refused, so this end must not raise
        // the top floor to 7.
        Dungeons.Net_rs_dungeon_end(new() { result = 1, dungeonIndex = 1, clearFloor = 7 });
        Assert.Equal((0, 0), (Dungeons.PlayDungeonInfoIndex, Dungeons.GetDungeonData(1).TopFloor));
        Assert.Equal(3, complaints.Count);
        complaints.Clear();
    }

    static void Strike(K75CharacterData knight, double damage, bool myChar = true)
    {
        var fighter = new K75Character(K75EntityManager.Instant);
        (fighter.CharAttr.charData, fighter.CharAttr.myChar) = (knight, myChar);
        K75UIActionManager.Instant.damage_action_event.Call(fighter, new(fighter, fighter, default, new(damage), false, default));
    }
}
