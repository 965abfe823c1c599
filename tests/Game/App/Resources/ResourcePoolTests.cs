/*
 * Checks how K75ResourcePool lends characters, projectiles and effects, and what it gives when
 * there is nothing to lend. The constructor registers one figure and two sprites as layout texts;
 * the tests acquire them by folder and name, change or release them, and look at what comes next.
 * The last test drives a character that has no figure through an attack.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public class ResourcePoolTests : IDisposable
{
    readonly Host host = new();
    readonly K75ResourcePool pool = K75ResourcePool.Instant;

    public ResourcePoolTests()
    {
        // The layouts below name components such as K75MonoSpine, which are found in this
        // assembly.
        host.Layouts.AddComponents(typeof(K75ResourcePool).Assembly);
        host.Layouts.Register("Char/Rowan.prefab", "figure - knight-01 +K75MonoSpine");
        host.Layouts.Register("Effect/Arrow.prefab", "sprite - arrow +K75MonoEffect");
        host.Layouts.Register("Effect/Bless.prefab", "sprite - light +K75MonoEffect");
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void ACharacterComesBackAsFromItsTemplate()
    {
        var rowan = pool.AcquireCharacter("Char/", "Rowan")!;
        var figure = rowan.monoSpine!.GetSkeletonAnimation()!;
        Assert.True(figure.Node.IsActive);
        figure.Play("death", loop: false);
        (figure.Mirrored, figure.SortingOrder, figure.Node.Turn, figure.Node.Position) = (true, 730, 180, new(3, 4));
        pool.ReleaseResource(rowan);
        Assert.False(figure.Node.IsActive);

        // The name now has its extension and must still lead to the figure released under the
        // plain name.
        var next = pool.AcquireCharacter("Char/", "Rowan.prefab")!;
        Assert.Same(figure, next.monoSpine!.GetSkeletonAnimation());
        // All five values were changed before the release, so each shows that the figure was
        // reset, for instance the order from 730 to 100.
        Assert.Equal(("idle", false, 100, 0f, Vec3.Zero), (figure.Animation, figure.Mirrored, figure.SortingOrder, figure.Node.Turn, figure.Node.Position));
    }

    [Fact]
    public void EachKindBringsTheComponentsThatDriveIt()
    {
        var arrow = pool.AcquireProjectile("Effect/", "Arrow")!;
        var bless = pool.AcquireSysBuff("Effect/", "Bless")!;
        Assert.Equal((K75EntityType.Projectile, 1, 950), (arrow.type, arrow.uniqueId, arrow.spriteRenderer!.SortingOrder));
        // Numbers run on across the kinds: the projectile took 1, so the buff gets 2.
        Assert.Equal((K75EntityType.SysBuff, 2), (bless.type, bless.uniqueId));
        Assert.NotNull(bless.monoEffect);
    }

    [Fact]
    public void WhatIsMissingGivesNothingToShow()
    {
        Assert.Null(pool.AcquireEffect("Effect/", ""));
        Assert.Null(pool.AcquireEffect(null, "Arrow"));
        // A layout that isn't there still gives a resource, only without an object, whereas a null
        // folder gives null. Both can be released.
        var missing = pool.AcquireEffect("Effect/", "Missing")!;
        Assert.Null(missing.obj);
        pool.ReleaseResource(missing);
        pool.ReleaseResource(null);
    }

    /// <summary>A fighter must not be lost with his picture: he attacks when his figure says so.</summary>
    [Fact]
    public void AFighterWithoutAFigureStillHasHisMoments()
    {
        var nobody = pool.AcquireCharacter("figures/", "nobody")!.monoSpine!;
        var moments = new List<string>();
        nobody.anim_handle_event.Add(moment => moments.Add(moment.ToString()));
        nobody.anim_complete_event.Add(moments.Add);
        nobody.ChangeAnim("attack", false, 1);
        host.Run(1.1f);
        // The moment of the blow comes before the end of the animation, and both fall within the
        // 1.1 s although nothing is drawn.
        Assert.Equal(["Attack", "attack"], moments);
        Assert.False(nobody.Body.IsEmpty);
    }
}
