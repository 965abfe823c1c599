/*
 * Starts single cut-ins and has them photographed as they run. Fight plays them over a real
 * battle, Tower on a bare temple scenery with a layer of its own, and All puts everyone side by
 * side without any layer. What the index means depends on the event: a knight, a special skill or
 * a stage's notice.
 */
using Hourgate.Engine;
using Hourgate.Game;
using EventType = Hourgate.Game.SkillEventManager.EventType;

namespace Hourgate.Dev;

/// <summary>Cut-ins over time, in the midst of a battle.</summary>
static class CutInShots
{
    [Shot("battle-cutin-skill", Frames = 12, Every = 0.12f, Width = 720, Height = 630)]
    static void Knight(Host host) => Fight(host, EventType.Skill, SampleParty.Knight(22).tableIndex);

    [Shot("battle-cutin-god", Frames = 12, Every = 0.18f, Width = 720, Height = 630)]
    static void God(Host host) => Fight(host, EventType.Spawn, 11000);

    /// <summary>
    /// Any special skill will do whose notice lies between 3000 and 4000, both excluded.
    /// </summary>
    [Shot("battle-cutin-extra", Frames = 12, Every = 0.18f, Width = 720, Height = 630)]
    static void Extra(Host host) => Fight(host, EventType.ExSpecialSkill, CSpecialSkill_Manager.Instance.GetInfoList().First(skill => skill.NoticeDirectionIndex is > 3000 and < 4000).Index);

    [Shot("battle-cutin-boss", Frames = 12, Every = 0.2f, Width = 720, Height = 630)]
    static void Boss(Host host) => Fight(host, EventType.Boss, CStageInfo_Manager.Instance.GetInfo(50)!.NoticeDirectionStageIndex);

    [Shot("battle-cutin-tower", Frames = 12, Every = 0.2f, Landscape = true)]
    static void Tower(Host host)
    {
        host.SceneRoot.PutScenery("temple", beside: 1);
        var layer = new Node("CutIns", host.SceneRoot).Add<SkillEventManager>();
        // Set before the step, so that the layer knows its place in its first frame.
        layer.place = SkillEventManager.Place.Tower;
        host.Step();
        // Notices from 30,000 on are taken for the tower; All shows those below.
        layer.OnEvent(EventType.SpecialSkill, CSpecialSkill_Manager.Instance.GetInfoList().First(skill => skill.NoticeDirectionIndex >= 30_000).Index);
    }

    /// <summary>Everyone who has one, in its midst.</summary>
    [Shot("battle-cutin-all", After = 0.8f, Landscape = true)]
    static void All(Host host)
    {
        var place = 0;
        foreach (var row in CNoticeDirection_Manager.Instance.GetInfoList().Where(row => row.Index < 30_000))
        {
            // Seven in a row, 204 apart and 118 below each other: place 8 is column 1 of row 1, at
            // (-512, 38).
            var node = new Node($"{row.Index}", host.SceneRoot) { Position = new(place % 7 * 204 - 716, place / 7 * -118 + 156), Scale = new(0.27f, 0.27f) };
            node.Add<NoticeDirection>().Play(row, 1);
            place++;
        }
    }

    /// <summary>Everybody has come, and nothing else cuts in.</summary>
    static void Fight(Host host, EventType eventType, int index)
    {
        // The battle runs for 4.5 seconds before the cut-in begins, and the shot's own time counts
        // from there. Chance is replaced just before the event, so what the cut-in sets off
        // already draws from it.
        SampleParty.Fill(stage: 12, level: 12);
        BattleShots.Open(host);
        host.Run(4.5f);
        K75EntityManager.Instant.Chance = new FirstChance();
        MBattleScene.Instant!.CutIns!.OnEvent(eventType, index);
    }

    /// <summary>All that may happen does, and the rest is the same each time, so that pictures can be compared.</summary>
    sealed class FirstChance() : Random(1)
    {
        /// <summary>
        /// The lowest number wins wherever a roll must stay below a chance. Draws that do not come
        /// through here follow the seed 1, and so repeat from run to run.
        /// </summary>
        public override int Next(int minValue, int maxValue) => minValue;
    }
}
