/*
 * Checks the lists of damage done that raids and the tower keep, and the marks that views draw for
 * the fallen. Both tests choose the battle type and call Begin before the first blow, then raise
 * damage and death events by hand instead of letting anyone fight. Lists run from the highest
 * damage down.
 */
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
        // The hero strikes hardest with 9 and is listed in neither battle. In a raid the god's 5
        // comes before the knight's 1.
        foreach (var (type, damage) in new[] { (CharacterType.UNIT, 1), (CharacterType.GOD, 5), (CharacterType.HERO, 9) })
        {
            var fighter = Put(true, change: data => data.characterType = type);
            Battle.Events.damage_action_event.Call(this, new(fighter, enemy, K75SkillType.Normal, new(damage), false, SysEffectType.NONE));
            // The enemy strikes back as hard and must not appear in the list.
            Battle.Events.damage_action_event.Call(this, new(enemy, fighter, K75SkillType.Normal, new(damage), false, SysEffectType.NONE));
        }
        Assert.Equal(listed, feats.All.Select(feat => feat.Knight.characterType));
    }

    [Fact]
    public void AMarkShrinksIntoPlaceWhereSomebodyFallsAndNotWhereHeIsPassed()
    {
        Models.Initialize();
        Journey.BattleType = K75BattleType.RaidBattle;
        Raids.Feats.Begin(listsParty: false);
        var views = new[] { Build("feat Feat"), Build("feat Feat") }.Select(feat => feat.GetBelow<DungeonDamageInfoView>()!).ToArray();
        var (first, second, enemy) = (Put(true), Put(true), Put(false));
        Strike(first, 5);
        Strike(second, 1);
        Assert.False(Marked(0).IsMarked);
        Battle.Events.die_action.Call(this, first);
        // The mark is there at once but hasn't reached its final scale of 1 yet.
        Assert.Equal((true, false), Marked(0));
        host.Run(0.5f);
        // 1 + 9 = 10 passes the 5 of the fallen knight, who drops to the second place. The mark
        // there must be at full size at once and not shrink a second time.
        Strike(second, 9);
        Assert.Equal((true, true), Marked(1));

        void Strike(K75Character who, int damage) => Battle.Events.damage_action_event.Call(this, new(who, enemy, K75SkillType.Normal, new(damage), false, SysEffectType.NONE));

        (bool IsMarked, bool IsInPlace) Marked(int place)
        {
            // Views are filled from the list at each look, so the mark is judged as it stands at
            // that moment.
            DungeonDamageInfoView.ShowAll(views, Raids.Feats.All);
            var mark = views[place].deadEffectObj!;
            return (mark.IsActive, mark.Scale.X == 1);
        }
    }
}
