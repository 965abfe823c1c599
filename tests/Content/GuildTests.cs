using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Content;

/// <summary>What the game relies on in the tables of guilds.</summary>
public sealed class GuildTests : BuiltTables
{
    [Fact]
    public void StudiesCanBeToldApartByTheirPictures()
    {
        var pictures = CGuildBuffData_Manager.Instance.GetInfoList().Where(study => study.BuffLevel == 1).Select(study => study.UIListIconName).ToList();
        Assert.NotEmpty(pictures);
        Assert.Equal(pictures.Distinct(), pictures);
    }
}
