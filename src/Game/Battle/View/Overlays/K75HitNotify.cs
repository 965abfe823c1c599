using Hourgate.Engine;
using static Hourgate.Game.K75HitNotifyType;

namespace Hourgate.Game;

/// <summary>Shows a sign over whoever is hit hard, missed or protected. There are never many: one is enough to notice.</summary>
public sealed class K75HitNotify : BattleOverlay
{
    /// <summary>How signs of a group move: they fade as they rise, or they come quickly and stay a moment.</summary>
    sealed record Motion(float Rest, float Seconds, float Stay, float Rise, bool Fades)
    {
        /// <summary>Since the last sign of the group.</summary>
        public float Since;
    }

    record struct Notice(K75EntityResource View, K75Entity Of, Motion Motion, float Time, Vec3 Anchor);

    const float Above = 20;

    readonly Motion attack = new(Rest: 0.05f, Seconds: 0.8f, Stay: 0, Rise: 20, Fades: true);
    readonly Motion immune = new(Rest: 0.5f, Seconds: 0.2f, Stay: 0.3f, Rise: 60, Fades: false);
    readonly List<Notice> notices = [];

    protected override int? Order => GameRenderLayer.K75MBUILOrder + 1;

    protected override void Listen(K75UIActionManager events) => Events.Add(events.show_hit_notify, ShowHitNotify);

    protected override void OnLateFrame()
    {
        var seconds = Host.Clock.Delta;
        (attack.Since, immune.Since) = (attack.Since + seconds, immune.Since + seconds);
        for (var i = notices.Count - 1; i >= 0; i--)
        {
            var notice = notices[i];
            notice.Time += seconds;
            if (notice.Time > notice.Motion.Seconds + notice.Motion.Stay) Remove(i);
            else notices[i] = Move(notice);
        }
    }

    protected override void Clear()
    {
        for (var i = notices.Count - 1; i >= 0; i--) Remove(i);
    }

    void ShowHitNotify(HitNotifyAction hit)
    {
        // Only the first blow of an attack is worth a sign.
        if (!IsOn || hit.Index > 0 || K75CharacterUtil.GetBehaviorPrefabName(hit.Type) is not { Length: > 0 } name) return;
        var motion = hit.Type is Critical or Miss ? attack : immune;
        if (motion.Since < motion.Rest - 0.001f) return; // sums of frames fall a little short
        motion.Since = 0;
        if (K75ResourcePool.Instant.AcquireSysBuff(K75CharacterUtil.CommonEffectFolder, name) is not { obj: { } sign } view) return;
        // Two words over one head can't be read.
        for (var i = notices.Count - 1; i >= 0; i--)
            if (notices[i].Of == hit.Entity) Remove(i);
        sign.SetParent(Node, keepWorld: false);
        view.SetSortingOrder(GameRenderLayer.K75MBUILOrder + 1);
        notices.Add(Move(new(view, hit.Entity, motion, 0, HeadOf(hit.Entity) + Vec3.Up * Above)));
    }

    /// <summary>Stays over its fighter, or where he fell.</summary>
    Notice Move(Notice notice)
    {
        var motion = notice.Motion;
        if (!K75BattleLogic.isDie(notice.Of)) notice.Anchor = HeadOf(notice.Of) + Vec3.Up * Above;
        var part = Math.Min(1, notice.Time / motion.Seconds);
        var way = part * (2 - part); // slower towards the end
        notice.View.obj!.Position = notice.Anchor + Vec3.Up * (way * motion.Rise);
        if (notice.View.spriteRenderer is { } sprite) sprite.Alpha = motion.Fades ? 1 - part : way;
        return notice;
    }

    void Remove(int index)
    {
        var view = notices[index].View;
        notices.RemoveAt(index);
        if (K75ResourcePool.Verify()) K75ResourcePool.Instant.ReleaseResource(view);
    }
}
