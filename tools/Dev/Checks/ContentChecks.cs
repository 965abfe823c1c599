using System.Text.RegularExpressions;
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class ContentChecks
{
    /// <summary>What the content build found wrong in the files that people edit.</summary>
    [Check("build")]
    static IEnumerable<string> Build(Host host) => Unbuilt();

    public static IEnumerable<string> Unbuilt() => File.ReadAllLines(Scenes.BuiltContent + "/errors.txt").Where(line => line.Length > 0);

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

    /// <summary>Looks for the articles of the forum to which the game leads.</summary>
    [Check("forum")]
    static IEnumerable<string> Forum(Host host)
    {
        const string file = "content/pages/forum.html";
        var page = File.ReadAllText(file);
        if (!Regex.IsMatch(page, $"""id="{K75Text.Get("forum.news.number")}">\s*<h2>{Regex.Escape(K75Text.Get("forum.news"))}</h2>"""))
            yield return $"{file}:1: expected the newest article, as content/texts/forum.txt announces it";
        foreach (var banner in CEventBanner_Manager.Instance.GetInfoList().Where(banner => banner.Reaction == BannerReaction.Article))
            if (!page.Contains($"""id="{banner.ReactionParam1}">""", StringComparison.Ordinal)) yield return $"{file}:1: expected article {banner.ReactionParam1}, to which a banner leads";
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
