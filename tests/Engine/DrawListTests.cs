/*
 * Draws hundreds of random quads into a DrawList and checks that Join, called after Close, lowers
 * the number of batches without changing what is seen. The test keeps its own record of every quad
 * before and after, then compares content and order.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class DrawListTests
{
    [Fact]
    public void JoinedBatchesShowTheSame()
    {
        var (random, list) = (new Random(5), new DrawList());
        var textures = Enumerable.Range(0, 4).Select(i => new Texture($"{i}", 8, 8)).ToList();
        Box?[] clips = [null, new(-200, -200, 200, 200)];
        // Each quad carries its number as a colour. Some lie partly outside the screen, some share edges.
        for (var i = 0; i < 500; i++)
        {
            // The division gives 1 only for a 19, so about one quad in twenty is clipped.
            list.Clip = clips[random.Next(20) / 19];
            if (i % 50 == 0) list.BeginWhole(0.5f);
            // Quads 0 to 4 of each fifty lie within a whole at half opacity; the sixth ends it
            // first.
            if (i % 50 == 5) list.EndWhole();
            var box = new Box(0, 0, 6 * random.Next(1, 12), 6 * random.Next(1, 12)).Offset(new(6 * random.Next(-70, 60), 6 * random.Next(-130, 120)));
            // The number is split to base 255 and read back in Quads: 300 gives red 1 and green
            // 45, and 1 * 255 + 45 = 300.
            list.Add(textures[random.Next(4)], Affine.Identity, box, 0, 0, 1, 1, new Ink(new(i / 255 / 255f, i % 255 / 255f, 0)));
        }
        list.Close();
        var (before, batches) = (Quads(), list.Batches.Count);
        list.Join();
        var after = Quads();
        Assert.InRange(list.Batches.Count, 4, batches / 4);
        Assert.Equal(before.ToHashSet(), after.ToHashSet());
        var places = after.Select((quad, place) => (quad.Number, place)).ToDictionary();
        // Only overlapping quads must keep their order.
        foreach (var (i, lower) in before.Index())
            foreach (var upper in before.Skip(i + 1).Where(quad => quad.Box.Overlaps(lower.Box))) Assert.True(places[lower.Number] < places[upper.Number]);

        List<(int Number, Box Box, Texture Texture, Box? Clip, float Opacity)> Quads() =>
        [
            .. from batch in list.Batches
               from quad in Enumerable.Range(batch.FirstQuad, batch.Quads)
               let corners = list.Vertices[(quad * 4)..(quad * 4 + 4)]
               select (corners[0].Color.R * 255 + corners[0].Color.G, new Box(corners[0].Position.X, corners[0].Position.Y, corners[2].Position.X, corners[2].Position.Y), batch.Texture, batch.Clip, batch.Opacity),
        ];
    }

    [Fact]
    public void MoreBatchesThanCanBeNumberedStayAsTheyAre()
    {
        // The textures alternate, so no quad can continue the batch before it.
        var (list, textures) = (new DrawList(), new[] { new Texture("a", 8, 8), new Texture("b", 8, 8) });
        for (var i = 0; i < 70_000; i++) list.Add(textures[i % 2], Affine.Identity, new Box(0, 0, 8, 8), 0, 0, 1, 1, default);
        list.Close();
        list.Join();
        Assert.Equal(70_000, list.Batches.Count);
    }
}
