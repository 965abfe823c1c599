/*
 * Shows lasting battle effects on fighters who stand still for it, without a battle scene. Parade
 * is itself the battlefield that the entity manager asks, and drives that manager frame by frame.
 * Every second it clears the field and sets up the next page: four pages share out all states in
 * two rows, and the fifth is a crowd. Put makes a fighter, gives him his state and shows his
 * health bar.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>
/// All that can last on a fighter, each on another: small and large ones, those who fly, and one who has gone berserk. In
/// the end some of it in a crowd.
/// </summary>
static class BattleStateShots
{
    /// <summary>
    /// The shot and Parade share these two: with pictures at 0.5, 1.5 and so on up to 4.5 seconds,
    /// each catches its page halfway through.
    /// </summary>
    const int Pages = 5;
    const float PageSeconds = 1;

    static readonly string[]
        sceneries = ["meadow", "ember", "snow", "cavern", "desert"],
        fighters = ["golem", "knight-17", "slime", "moth", "boar", "knight-04", "candle", "wisp", "knight-25", "mushroom", "bat"];

    [Shot("battle-states", After = 0.5f, Frames = Pages, Every = PageSeconds, Landscape = true, Height = 630)]
    static void States(Host host)
    {
        SampleParty.Fill(stage: 12, level: 12);
        new Node("Parade", host.SceneRoot).Add<Parade>();
        new Node("HealthBars", host.SceneRoot).Add<K75CharacterHealthBarManager>();
    }

    /// <summary>Lets one group after the other stand on a field of its own.</summary>
    sealed class Parade : Component, IBattlefield
    {
        /// <summary>
        /// Only states with an effect to show: those without a common prefab are left out.
        /// </summary>
        static readonly SysEffectType[] states = [.. Enum.GetValues<SysEffectType>().Where(type => K75CharacterUtil.GetCommonEffPrefabName(type) != "")];

        readonly List<K75Character> all = [];
        int page;
        float time;

        static K75EntityManager Battle => K75EntityManager.Instant;

        Node IBattlefield.WeaponLayer => Node;
        Vec3 IBattlefield.GetBattleCenterPos() => Vec3.Zero;
        bool IBattlefield.isPtInCameraArea(K75Entity entity) => false;
        /// <summary>
        /// A team of one and no enemies: nobody finds anyone here to help or to strike.
        /// </summary>
        List<K75Character> IBattlefield.GetMyTeam(K75Character of) => [of];
        List<K75Character> IBattlefield.GetEnemies(K75Character of) => [];

        protected override void OnFrame()
        {
            // Enter gets the number before it is raised. Time is added after the check, so page 0
            // is set up in the first frame, and its fighters are updated in that same frame.
            if (time >= page * PageSeconds && page < Pages) Enter(page++);
            time += Host.Clock.Delta;
            Battle.UpdateFrame(Host.Clock.Delta, GameSpeedType.X1, 1);
        }

        void Enter(int number)
        {
            // The old fighters go before the new ones come, in the manager and in the list, as
            // SortHeight is to order this page's alone.
            Battle.ReleaseAll();
            Battle.Field = this;
            all.Clear();
            Node.PutScenery(sceneries[number], beside: 1);
            // The share is rounded up so that no state is lost: 21 states over four pages give (21
            // + 3) / 4 = 6, and the last of the four has the 3 that remain.
            if (number < Pages - 1) LineUp(number, (states.Length + Pages - 2) / (Pages - 1));
            else Crowd();
            K75BattleLogic.SortHeight(all);
        }

        void LineUp(int number, int share)
        {
            var x = 0f;
            for (var i = 0; i < share && number * share + i < states.Length; i++)
            {
                // The second half of the share starts again from the left, in the lower row.
                if (i == share / 2) x = 0;
                // Fighters move on by three from page to page, so that the same ones do not lead
                // each row: page 1 begins with the moth.
                var fighter = Put(fighters[(i + 3 * number) % fighters.Length], i < share / 2 ? -80 : -285, states[number * share + i]);
                var width = Math.Max(130, fighter.GetBodySize().X) + 90;
                // The place depends on the body's size, which is known only once the fighter is
                // made. One 100 wide counts as 130 + 90 = 220, stands at -590, and the next one's
                // room begins 220 further on.
                fighter.SetPosition(fighter.GetPosition().WithX(x - 700 + width / 2));
                x += width;
            }
        }

        /// <summary>As near to each other as on the stage, with every third of all states.</summary>
        void Crowd()
        {
            for (var i = 0; i < states.Length / 3; i++)
            {
                // Heights go through -250, -210, -170, -230 and -190 and then repeat, so
                // neighbours overlap without standing in line.
                var fighter = Put(fighters[i % fighters.Length], -250 + i * 2 % 5 * 20, states[i * 3 + 1]);
                fighter.SetPosition(fighter.GetPosition().WithX(-560 + i * 85));
            }
        }

        K75Character Put(string name, float y, SysEffectType state)
        {
            // The first character whose picture has the name in it; with none, First throws and
            // the shot fails.
            var data = K75TableUtil.CreateCharacterDataBase(CCharacter_Manager.Instance.GetInfoList().First(row => row.ImageName?.Contains(name, StringComparison.Ordinal) == true))!;
            var isKnight = name.StartsWith("knight", StringComparison.Ordinal);
            var fighter = Battle.CreateCharacter(new Recruit(), data, new(0, y), isKnight, Node);
            fighter.CharAttr.myChar = isKnight;
            fighter.Spawn(data.mainStat.totalHp);
            all.Add(fighter);
            Battle.CreateSysBuff(fighter, new(CSysEffect_Manager.Instance.GetInfoList().First(effect => effect.SysType == state), 60, 20));
            // Signs and bars share the place over his head.
            K75UIActionManager.Instant.show_hp.Call(this, new(fighter, fighter.CharAttr.totalHp, fighter.CharAttr.totalHp * 0.7));
            return fighter;
        }
    }

    /// <summary>
    /// Adds nothing to what its base does.
    /// </summary>
    sealed class Recruit : K75CharacterFSM;
}
