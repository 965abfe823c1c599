using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class KnightFeatsTests : BattleTest
{
    /// <summary>Of gods only raids tell, where they do more than all knights together.</summary>
    [Theory]
    [InlineData(K75BattleType.DGodBattle, CharacterType.UNIT)]
    [InlineData(K75BattleType.RaidBattle, CharacterType.GOD, CharacterType.UNIT)]
    public void WhoeverStrikesIsListedFromThenOn(K75BattleType battle, params CharacterType[] listed)
    {
        Models.Initialize();
        Journey.BattleType = battle;
        Tower.Net_rs_dgod_info(new() { floorindex = 2 });
        Tower.Net_rs_dgod_challenge_start(new());
        var feats = battle == K75BattleType.RaidBattle ? Raids.Feats : Tower.Feats;
        feats.Begin(listsParty: false);
        Assert.Empty(feats.All);
        var enemy = Put(false);
        foreach (var (type, damage) in new[] { (CharacterType.UNIT, 1), (CharacterType.GOD, 5), (CharacterType.HERO, 9) })
        {
            var fighter = Put(true, change: data => data.characterType = type);
            Battle.Events.damage_action_event.Call(this, new(fighter, enemy, K75SkillType.Normal, new(damage), false, SysEffectType.NONE));
            Battle.Events.damage_action_event.Call(this, new(enemy, fighter, K75SkillType.Normal, new(damage), false, SysEffectType.NONE));
        }
        Assert.Equal(listed, feats.All.Select(feat => feat.Knight.characterType));
    }
}
