/*
 * Builds the town from its prefab and checks that its buildings and the site of the next one
 * follow the levels of the estates. Open hands Estates a full answer about all the estates, the
 * town catches up while the host runs, and Seen or Buildings reads what stands there. The
 * constructor sends an answer with no open estate before it builds the town, so each test starts
 * from the first site.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>The town over the list of estates.</summary>
public sealed class CityArbeitFrameTests : GameTest
{
    readonly Node town;

    public CityArbeitFrameTests()
    {
        SampleParty.Fill(stage: 1, level: 1);
        Open(0);
        town = host.Layouts.Find("GUI/LobbyUI/City/Work.prefab")!.Build(host.SceneRoot);
        host.Step();
    }

    [Fact]
    public void GrowsWithEachEstateAndAnnouncesTheNext()
    {
        Assert.Equal("site Bakery", Seen());
        Open(3);
        host.Run(3);
        // The sort is stable: the site comes first and the houses keep their order in the tree.
        Assert.Equal("site Cellar, Orchard, Bakery, Garden", Seen());
        Open(4);
        // Too short for the next site: the fourth house stands already, but Dairy is announced
        // later.
        host.Run(0.2f);
        Assert.Equal("Orchard, Bakery, Garden, Cellar", Seen());
        host.Run(1);
        Assert.Equal("site Dairy, Orchard, Bakery, Garden, Cellar", Seen());
        Estates.ResetCityByRebirth();
        host.Run(2);
        // A rebirth leaves the first estate its building and announces the second again.
        Assert.Equal("site Orchard, Bakery", Seen());
    }

    [Fact]
    public void HasGrownWhenThePlayerLooksAgain()
    {
        Open(29);
        host.Step();
        town.SetActive(false);
        host.Run(1);
        town.SetActive(true);
        // Nothing runs between showing the town and counting, so the houses must be there at once.
        Assert.Equal(29, Buildings().Count(building => building.ActiveSelf));
    }

    [Fact]
    public void HasABuildingForEachEstate() =>
        Assert.Equal(CCityGoldStatus_Manager.Instance.GetInfoList().Select(estate => estate.Index), Buildings().Select(building => building.Get<CityArbeitObject>()!.Level).Order());

    /// <summary>The site and all buildings that show, from the back to the front.</summary>
    string Seen() => string.Join(", ", town.GetAllBelow<CityArbeitObject>().Where(thing => thing.Node.Name is "Site" or "House")
        .OrderBy(thing => thing.IsNext ? 0 : 1).Select(thing => (thing.IsNext ? "site " : "") + thing.Node.Parent!.Name));

    IEnumerable<Node> Buildings() => town.GetAllBelow<CityArbeitObject>(hidden: true).Select(thing => thing.Node).Where(node => node.Name == "House");

    static void Open(int estates)
    {
        var all = Enumerable.Range(1, 30).ToList();
        // Estates that aren't open are sent with level 0: Open(3) gives three ones and 27 zeros.
        Estates.Net_rs_city_property(new() { serialno = [.. all.Select(estate => (long)estate)], tableindex = all, level = [.. all.Select(estate => estate <= estates ? 1 : 0)] });
    }
}
