/*
 * Draws a strip of figures chosen by environment variables, one row for each figure or animation
 * and one column for each moment. All columns share the same short run, so their time scales set
 * them apart.
 */
using Hourgate.Engine;
namespace Hourgate.Dev;
static class Scratch
{
    static string Env(string n, string d) => Environment.GetEnvironmentVariable(n) ?? d;
    // FIG=names ANIM=name N=frames EVERY=seconds SCALE W=cell width H
    [Shot("scratch", After = 0.02f, Width = 0)]
    static void Strip(Host host)
    {
        var figs = Env("FIG", "knight-01").Split(' '); var anim = Env("ANIM", "attack");
        int n = int.Parse(Env("N", "10")); float every = float.Parse(Env("EVERY", "0.08")), scale = float.Parse(Env("SCALE", "0.5")), w = float.Parse(Env("W", "120")), h = float.Parse(Env("H", "130"));
        // LAND and LOOP are read too. The screen is turned first, since the places below depend on
        // its size.
        host.Screen.IsLandscape = Env("LAND", "1") == "1";
        var back = new Node("b", host.SceneRoot).Add<UISprite>(); back.SpriteName = "white"; back.Width = back.Height = 2000; back.Colour = Colour.FromRgb(0xb9c7d8);
        var top = host.Screen.Height / 2f - h;
        // The shorter list starts over until the longer one is used up.
        var anims = anim.Split(" "); var rows = Math.Max(figs.Length, anims.Length); for (int r = 0; r < rows; r++) for (int i = 0; i < n; i++)
        {
            var f = new Node("f", host.SceneRoot) { Position = new(-host.Screen.Width / 2f + w * (i + 0.5f), top - r * h), Scale = new(scale, scale) }.Add<Figure>();
            f.FigureName = figs[r % figs.Length];
            f.Play("idle", true, 0); f.Play(anims[r % anims.Length], Env("LOOP", "0") == "1", 0);
            // Column 3 at 0.08 seconds stands for 0.24, which is 12 steps of 0.02; at twelvefold
            // speed the shot's 0.02 seconds get it there.
            var t = i * every; int steps = (int)MathF.Round(t / 0.02f);
            f.TimeScale = steps;
        }
    }
}
