/*
 * Lines up fighters that do one thing each, so that a strip of pictures shows the moves from their
 * start. Show makes an Arena, which becomes the entity manager's battlefield, puts an Actor in
 * each column and leaves the moves in Begins. The Arena updates the manager every frame and calls
 * the moves once, after 0.4 seconds. Carries needs no battle: it builds figures from layouts and
 * plays animations on them directly.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>What befalls a fighter, a column each, from top to bottom: walk, blow, skill, hit, stun, knock-back, death.</summary>
static class FighterShots
{
    const int Column = 200;

    [Shot("battle-moves", Landscape = true, Height = 230, Frames = 9, Every = 0.1f, After = 0.4f)]
    static void Moves(Host host) => Show(host, "knight-01", 1);

    /// <summary>Twice as long between the pictures as each step lasts at this speed: everything still has to be readable.</summary>
    [Shot("battle-moves-fast", Landscape = true, Height = 230, Frames = 9, Every = 0.02f, After = 0.4f)]
    static void FastMoves(Host host) => Show(host, "knight-01", 6 * 1.3f);

    [Shot("battle-moves-monsters", Landscape = true, Height = 230, Frames = 9, Every = 0.1f, After = 0.4f)]
    static void MonsterMoves(Host host) => Show(host, "mushroom", 1);

    /// <summary>Whoever dies in the air comes down.</summary>
    [Shot("battle-moves-flying", Landscape = true, Height = 400, Frames = 6, Every = 0.1f, After = 0.4f)]
    static void FlyingMoves(Host host) => Show(host, "bat", 1);

    /// <summary>Whoever carries something, in each form: as he strikes, and below as he uses his skill.</summary>
    [Shot("fighter-carries-", Each = nameof(Bearers), Width = 720, Height = 480, Frames = 12, Every = 0.06f, After = 0.8f)]
    static void Carries(Host host, string knight)
    {
        host.SceneRoot.PutScenery("meadow", y: 150, beside: 1);
        string[] forms = ["", "-promoted", "-awakened"], moves = ["attack", "skill"];
        for (var form = 0; form < forms.Length; form++)
            for (var move = 0; move < moves.Length; move++)
            {
                var stand = new Node("Stand", host.SceneRoot) { Position = new(form * 240 - 220, 25 - move * 235) };
                var figure = host.Layouts.Find($"{K75ResourcePool.FigureFolder}{knight}{forms[form]}.prefab")!.Build(stand).Get<Figure>()!;
                figure.SortingOrder = GameRenderLayer.K75CharLOrder;
                // A copy for the callback, which runs after the loop: by then move would be 2 and
                // outside the array.
                var played = moves[move];
                // Begins just after the 0.8 seconds given to the shot, so that the strip takes in
                // the start of the move.
                figure.After(0.85f, () => figure.Play(played, loop: false));
            }
    }

    /// <summary>
    /// Exactly one hyphen lets knight-01 in and keeps out slime and knight-01-promoted; Carries
    /// adds the forms itself. The folder is looked for from the working directory.
    /// </summary>
    static IEnumerable<string> Bearers => Directory.GetFiles("content/layouts/figures").Select(Path.GetFileNameWithoutExtension).OfType<string>().Where(static name => name.Count(letter => letter == '-') == 1).Order();

    static void Show(Host host, string figure, float speed)
    {
        if (!Models.loadComplete) Models.Initialize();
        host.SceneRoot.PutScenery("meadow", y: 140, beside: 1);
        // The arena has to come first: on creation it makes itself the manager's Field, before any
        // fighter is created.
        var arena = new Node("Arena", host.SceneRoot).Add<Arena>();
        arena.Speed = speed;
        var data = K75TableUtil.CreateCharacterDataBase(CCharacter_Manager.Instance.GetInfoList().First(row => row.ImageName == figure))!;
        // In the order of the columns. The bodies run only when the arena begins, so the last one
        // deals as much damage as the fighter has health at that moment.
        Action<Actor>[] moves =
        [
            actor => actor.ChangeState(K75EntityState.Move),
            actor => actor.ChangeState(K75EntityState.Attack),
            actor => actor.UseSkill(),
            actor => actor.Entity.ActionDamage(actor.Enemy, null, BigDecimal.ONE),
            actor => Befall(actor, SysEffectType.STUN_ATTACK),
            actor => Befall(actor, SysEffectType.KNOCKBACK_ATTACK),
            actor => actor.Entity.ActionDamage(actor.Enemy, null, actor.Entity.CharAttr.currHp),
        ];
        for (var i = 0; i < moves.Length; i++)
        {
            // The columns stand at -660, -420, -220, -20, 180, 430 and 580: the walker gets more
            // room ahead of him, and the one knocked back more room behind.
            var x = (i - moves.Length / 2) * Column - (i == 0 ? 60 : i == 5 ? -30 : 20);
            var (actor, move) = (new Actor(), moves[i]);
            Put(actor, x);
            // A blow and a skill need somebody to strike, so a second actor without a move of its
            // own stands 90 to the right and faces left.
            if (i is 1 or 2)
            {
                var other = new Actor();
                Put(other, x + 90);
                other.Entity.SetLeftToRight(false);
                actor.At(other.Entity);
            }
            arena.Begins.Add(() => move(actor));
        }

        void Put(Actor actor, float x)
        {
            var fighter = K75EntityManager.Instant.CreateCharacter(actor, data, new(x, K75CharacterUtil.isAirCharacter(data) ? K75Character.FlightHeight - 140 : -100), leftToRight: true, host.SceneRoot, 0.75f);
            fighter.CharAttr.myChar = true;
            fighter.Spawn(new(1e6));
            fighter.SetAlpha(1);
        }
    }

    static void Befall(Actor actor, SysEffectType what)
    {
        var effect = CSysEffect_Manager.Instance.GetInfoList().First(row => row.SysType == what);
        K75BattleLogicDamage.ApplySkillDeBuff(actor.Entity, new(effect, 5, 100));
    }

    /// <summary>Does one thing.</summary>
    sealed class Actor : K75CharacterFSM
    {
        public void At(K75Entity enemy) => Enemy = enemy;

        public void UseSkill()
        {
            // Set before the change of state, so that the skill state is entered with the kind
            // already chosen.
            UseSkillType = K75SkillType.Active;
            ChangeState(K75EntityState.Skill);
        }

        public override void UpdateFrame(float elapsed, float speed)
        {
            base.UpdateFrame(elapsed, speed);
            // Walk gets the distance for this frame, the speed in pixels times the time elapsed,
            // so the pace does not hang on the frame rate.
            if (State == K75EntityState.Move) Walk(1, K75BattleLogic.GetPixelPerMoveSpeed(Entity) * elapsed, elapsed);
        }
    }

    /// <summary>An open field. Everybody begins after a moment.</summary>
    sealed class Arena : Component, IBattlefield
    {
        const float Begin = 0.4f;

        float time;

        public float Speed { get; set; } = 1;
        public List<Action> Begins { get; } = [];
        public Node WeaponLayer => Node;

        public Vec3 GetBattleCenterPos() => Vec3.Zero;
        public bool isPtInCameraArea(K75Entity entity) => false;
        /// <summary>
        /// Neither friends nor enemies are found through the field, which is why At hands an Actor
        /// its enemy.
        /// </summary>
        public List<K75Character> GetMyTeam(K75Character of) => [];
        public List<K75Character> GetEnemies(K75Character of) => [];

        protected override void OnCreated() => K75EntityManager.Instant.Field = this;

        protected override void OnFrame()
        {
            var was = time;
            time += Host.Clock.Delta;
            // True only in the frame that crosses 0.4, for instance from 0.39 to 0.41. This time
            // is not multiplied by Speed, so fast fighters begin at the same moment as slow ones.
            if (was < Begin && time >= Begin) Begins.ForEach(begin => begin());
            K75EntityManager.Instant.UpdateFrame(Host.Clock.Delta * Speed, GameSpeedType.X1, Speed);
        }
    }
}
