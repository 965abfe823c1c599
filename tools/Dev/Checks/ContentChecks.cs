using Hourgate.Engine;

namespace Hourgate.Dev;

static class ContentChecks
{
    /// <summary>What the content build found wrong in the files that people edit.</summary>
    [Check("build")]
    static IEnumerable<string> Build(Host host) => File.ReadAllLines(Scenes.BuiltContent + "/errors.txt").Where(line => line.Length > 0);

    /// <summary>Shows every figure and every effect once: the host names the sprites that they lack.</summary>
    [Check("sprites")]
    static IEnumerable<string> Sprites(Host host)
    {
        var list = new DrawList();
        foreach (var figure in host.Figures.All) new Node(figure.Name, host.SceneRoot).Add<Figure>().FigureName = figure.Name;
        foreach (var effect in host.Effects.All) new Node(effect.Name, host.SceneRoot).Add<Particles>().Effect = effect.Name;
        for (var i = 0; i < 50; i++)
        {
            host.Step();
            host.Picture.Draw(list);
        }
        return [];
    }

    /// <summary>Shows every scene of every film.</summary>
    [Check("films")]
    static IEnumerable<string> Films(Host host)
    {
        var film = new Node("Film", host.SceneRoot).Add<Film>();
        foreach (var path in host.Assets.List("films", ".txt"))
        {
            film.Open(path);
            for (var time = 0f; time < film.Length; time += 0.5f)
            {
                film.Seek(time);
                host.Step();
            }
        }
        return [];
    }
}
