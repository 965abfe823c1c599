namespace Hourgate.Game;

/// <summary>Which builds have a row.</summary>
public enum TableBuildType : sbyte { ALL_USE, ONLY_TEST, NOT_USE }

/// <summary>
/// A row of a reference table. Its public fields are its cells, in this order, and there is no other list of them:
/// the game reads by them, the content build writes by them, and their attributes say what a number or name refers
/// to. What follows from the cells is a property.
/// </summary>
public abstract class BS_BASE_DATA
{
    /// <summary>The key of the row, by which other tables name it.</summary>
    public int Index;

    /// <summary>Overridden where a table leaves rows out of some builds.</summary>
    internal virtual TableBuildType UsedIn => TableBuildType.ALL_USE;

    public bool IsValidTableByBuildType() => UsedIn switch
    {
        TableBuildType.ONLY_TEST => PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live,
        TableBuildType.NOT_USE => false,
        _ => true,
    };

    /// <summary>Lists that would cost too much to make at each use are made here, after the cells are read.</summary>
    internal virtual void Complete() { }

    /// <summary>An array of groups of cells.</summary>
    protected static T[] Groups<T>(int count) where T : new()
    {
        var groups = new T[count];
        for (var i = 0; i < count; i++) groups[i] = new();
        return groups;
    }

    /// <summary>Two lists whose places belong together, without the empty places: half a pair must not shift all that follow.</summary>
    protected static (TOne[], TOther[]) Used<TOne, TOther>(TOne[] ones, TOther[] others, Func<TOne, TOther, bool> isUsed)
    {
        var (one, other, count) = (new TOne[ones.Length], new TOther[ones.Length], 0);
        for (var i = 0; i < ones.Length; i++)
        {
            if (!isUsed(ones[i], others[i])) continue;
            (one[count], other[count]) = (ones[i], others[i]);
            count++;
        }
        return (one[..count], other[..count]);
    }
}
