/*
 * Shows a blow, deals its damage and sends out coins. Strike picks the way by fighter: close ones
 * land at once, distant ones send a missile that lands on arrival, or with a skill a beam that
 * lands at once. Land makes the enemy suffer, then shows spark and number; Leave calls Loot for
 * fallen enemies. The nodes come from stacks through Take and go back through Put once their time
 * or flight is over.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What is seen of a blow: missile, spark, number, coins.</summary>
public sealed partial class ShowroomBattle
{
    readonly Stack<Node> sparks = [], numbers = [], arrows = [], spells = [], coins = [], beams = [];

    public void Strike(Fighter by, Fighter enemy, bool skilled)
    {
        // The factor runs from 0.8 to just under 1.3, so a strength of 100 deals 80 to almost 130.
        var damage = by.Strength * (0.8f + Host.Random.NextSingle() * 0.5f);
        if (!by.IsDistant)
        {
            Land(enemy, damage);
            return;
        }
        if (skilled)
        {
            var beam = Take(beams, "Beam");
            (beam.Get<Beam>()!.From, beam.Get<Beam>()!.To) = (by.Heart, enemy.Heart);
            After(0.25f, () => Put(beams, beam));
            Land(enemy, damage * 1.5f);
            return;
        }
        var missiles = by.IsArcher ? arrows : spells;
        var missile = Take(missiles, by.IsArcher ? "Arrow" : "Spell");
        var hand = by.Figure.BonePosition("fire");
        missile.WorldPosition = by.Node.ToWorld(new(hand.X, hand.Y));
        // At Speed 2 the 0.35 becomes 0.175; the floor of 0.1 keeps a Speed of zero from dividing
        // by zero.
        Flight.Start(missile, enemy.Heart, 0.35f / Math.Max(0.1f, Speed), new(0, by.IsArcher ? 20 : 60), () =>
        {
            Put(missiles, missile);
            // Leave may have destroyed the enemy during the flight; the blow is then lost.
            if (enemy.Exists()) Land(enemy, damage);
        }).Aims = true;
    }

    void Land(Fighter enemy, float damage)
    {
        enemy.Suffer(damage);
        // Suffer has to come first, or a deadly blow would still sound like a hit.
        Host.Sounds.PlayClip(enemy.IsAlive ? "Sound/hit.wav" : "Sound/death.wav", volume: 0.6f);
        var at = enemy.Node.Position + new Vec3(0, 60);
        var spark = Take(sparks, "Spark");
        spark.Position = at;
        spark.Get<Particles>()!.Play();
        After(0.8f, () => Put(sparks, spark));

        var number = Take(numbers, "Damage");
        number.Get<UILabel>().SetNumber((int)damage, "n0");
        number.Position = at + new Vec3(Host.Random.Next(-24, 24), 30);
        // A pooled number lies where it last rose to, so its place is set before it is read here
        // as the start. The 0.7 matches the return to the pool below.
        TweenPosition.Start(number, 0.7f, number.Position, number.Position + new Vec3(0, 70), Curve.EaseOut);
        TweenScale.Start(number, 0.25f, new(1.5f, 1.5f, 1), Vec3.One, Curve.Back);
        After(0.7f, () => Put(numbers, number));
    }

    void Loot(Vec3 at)
    {
        if (Purse == null) return;
        for (var i = 0; i < 5; i++)
        {
            var coin = Take(coins, "Coin");
            coin.Position = at + new Vec3(Host.Random.Next(-30, 30), 20);
            // The times go from 0.5 to 0.82, so the coins arrive one after another, and Looted is
            // called for each coin, not once for the fallen.
            Flight.Start(coin, Purse, 0.5f + i * 0.08f, new(Host.Random.Next(-120, 120), 100), () =>
            {
                Put(coins, coin);
                Looted.Call(this);
            });
        }
    }

    /// <summary>
    /// Reused nodes keep their old state, so callers set place and content anew. A node must go
    /// back to the stack it came from, or an arrow would turn up as a spell.
    /// </summary>
    Node Take(Stack<Node> pool, string layout)
    {
        var node = pool.Count > 0 ? pool.Pop() : Layout(layout, Node);
        node.SetActive(true);
        return node;
    }

    static void Put(Stack<Node> pool, Node node)
    {
        // A node destroyed in the meantime must not be pooled, or Take would hand it out again.
        if (!node.Exists()) return;
        node.SetActive(false);
        pool.Push(node);
    }
}
