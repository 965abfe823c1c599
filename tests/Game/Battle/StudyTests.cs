/*
 * Measures whether a guild's study really shows in battle, by counting lucky blows instead of
 * reading the stat. Count refreshes the party's stats and hands one knight's to Strike, which
 * deals 20,000 blows and counts critical hits or misses. This is done before and after the study
 * is learnt, and the two counts are compared.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.K75HitNotifyType;

namespace Hourgate.Tests.Game;

/// <summary>What a guild has learnt to the end, for those who have just begun.</summary>
public sealed class StudyTests : BattleTest
{
    const int ArcheryButts = 5, EscapeRopes = 10, Blows = 20_000;

    public static TheoryData<int, K75HitNotifyType> Studies => new() { { ArcheryButts, Critical }, { EscapeRopes, Miss } };

    /// <summary>Battles draw whole numbers, so a little more of a small chance is nothing.</summary>
    [Theory, MemberData(nameof(Studies))]
    public void EachKnightOfANewcomerIsLuckierForIt(int study, K75HitNotifyType luck)
    {
        SampleParty.Fill(stage: 1, level: 1, 1, 23, 60, 49, 46);
        Models.mlGuild.SetMyGuildSerial(1);
        Journey.BattleType = K75BattleType.DGodBattle;
        Characters.SetDGodPartyList();
        // ToList makes the counting happen now; left lazy, it would run after the study and
        // compare it with itself.
        var before = Characters.PartyOfTheRoad.Select(Count).ToList();
        Models.mlGuild.GuildBuffList(new() { buff_group = [(short)study], buff_group_level = [11] });
        // With 1000 lucky blows before, from 1150 to 2000 are accepted afterwards.
        Assert.All(Characters.PartyOfTheRoad.Zip(before), knight => Assert.InRange(Count(knight.First), 1.15 * knight.Second, 2 * knight.Second));

        int Count(long serial)
        {
            Characters.UpdateActivePartyStats();
            host.Step();
            return Strike(Characters.FindCharacterFromSerialId(serial)!.mainStat, luck);
        }
    }

    /// <summary>How many of so many blows that a knight gives and takes go the way of his luck.</summary>
    int Strike(K75CharacterStat stat, K75HitNotifyType luck)
    {
        var (knight, enemy) = (Put(isMine: true, change: Take), Put(isMine: false, x: 50));
        // For critical hits the knight strikes; for misses he is struck, as it is his avoidance
        // that counts.
        var (lucky, attacker, target) = (0, luck == Critical ? knight : enemy, luck == Critical ? enemy : knight);
        // The same seed in each call gives both counts the same draws, so that a difference comes
        // from the stats.
        Battle.Chance = new(1);
        void Watch(HitNotifyAction hit) => lucky += hit.Type == luck ? 1 : 0;
        K75UIActionManager.Instant.show_hit_notify.Add(Watch);
        for (var i = 0; i < Blows; i++)
        {
            // Healed before each blow, or the target would die long before the last.
            target.CharAttr.currHp = target.CharAttr.totalHp;
            var blow = new K75EntityDamageStuff();
            blow.Assign(attacker, null, new(K75SkillType.Normal, Id: 1));
            K75BattleLogicDamage.ProcSkillSysEffect(blow, attacker, target, target.GetCenterPosition(), 0);
        }
        K75UIActionManager.Instant.show_hit_notify.Remove(Watch);
        return lucky;

        void Take(K75CharacterData data) =>
            (data.mainStat.totalAvoidRatio, data.mainStat.totalCriticalRatio, data.mainStat.totalCriticalDamage) = (stat.totalAvoidRatio, stat.totalCriticalRatio, stat.totalCriticalDamage);
    }
}
