namespace Hourgate.Game;

/// <summary>The player's side of an arena: the knights of his party, and the god whom he has chosen for it.</summary>
public abstract class ArenaParty(ArenaScene scene, ArenaLines lines) : ArenaSide(scene)
{
    readonly K75SpawnQueue queue = new();

    /// <summary>While he is on the field.</summary>
    public K75Character? God { get; private set; }

    /// <summary>Whether nobody is left who could turn the battle: what the last of them has sent out may still strike.</summary>
    internal override bool IsDiedOut => ActiveCharacters.Count == 0 && queue.Count == 0;

    internal override void UpdateFrame(float elapsed)
    {
        base.UpdateFrame(elapsed);
        if (Scene.SceneState == ArenaState.BattleFinish) return;
        queue.Advance(elapsed);
        while (queue.TryNext(out var next)) Appear(next);
    }

    internal override void Clear()
    {
        base.Clear();
        queue.Clear();
        lines.Reset();
        God = null;
    }

    /// <summary>Sends for everybody, the god first.</summary>
    protected void LineUp(float between)
    {
        List<K75CharacterData> knights = [.. Characters.Known(Characters.ActiveParty)];
        ListHelper.Shuffle(knights, Entities.Chance);
        if (Scene.GodData is { } god) Send(god, 0);
        for (var i = 0; i < knights.Count; i++) Send(knights[i], between * i);
    }

    protected void Send(K75CharacterData who, float delay, bool isBack = false) =>
        queue.Add(new(who, StageMonsterGrade.UNIT, new(0, lines.Next(who, Entities.Chance, isBack)), delay));

    /// <summary>Where somebody enters, who is there already but unseen.</summary>
    protected abstract float StartOf(K75Character fighter);

    protected override void Leave(K75Character fighter)
    {
        if (fighter == God)
        {
            God = null;
            Flash(fighter, K75CharacterUtil.GodDespawnEffect);
            Scene.OnGod(isHere: false);
        }
        base.Leave(fighter);
    }

    void Appear(in K75SpawnData spawn)
    {
        var fighter = Add(new ArenaFSM(Scene), spawn.Data, spawn.Place, isMine: true);
        fighter.SetPosition(spawn.Place.WithX(StartOf(fighter)));
        K75UIActionManager.Instant.spawn_action.Call(this, fighter);
        if (spawn.Data != Scene.GodData) return;
        God = fighter;
        Flash(fighter, K75CharacterUtil.GodSpawnEffect);
        GeneralUtils.PlayGodTransformSound();
        Scene.OnGod(isHere: true);
    }

    static void Flash(K75Character god, string effect) => Entities.CreateEffect(god.GetPosition(), god.CharAttr.charData.effectImagePath, effect);
}
