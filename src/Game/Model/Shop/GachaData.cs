namespace Hourgate.Game;

public enum SummonTab : sbyte { Character, Equipment, Artifact }

/// <summary>What an altar offers. An offer that the tables don't have is missing.</summary>
public sealed class GachaData(SummonTab type)
{
    /// <summary>The price, in points, of a sure draw.</summary>
    const double SurePoints = 100;

    public SummonTab Type => type;

    public SummonData_Info? Normal { get; } = Find(type, SummonType.Nomal_Char, row => row.GachaCount == 1);
    public SummonData_Info? Normal10 { get; } = Find(type, SummonType.Nomal_Char, row => row.GachaCount > 1);
    public SummonData_Info? Premium_Ticket { get; } = Find(type, SummonType.Premium_Char, row => row.GachaCount == 1 && IsTicket(row));
    public SummonData_Info? Premium10 { get; } = Find(type, SummonType.Premium_Char, row => row.GachaCount > 1 && IsTicket(row));
    public SummonData_Info? Milage { get; } = Find(type, SummonType.Confirm_Char, row => row.Price == SurePoints);

    /// <summary>What a single premium summon is at present: the free one when its time has come, else that for a ticket.</summary>
    public SummonData_Info? Premium => Free != null && FreeTimerValue <= 0 ? Free : Premium_Ticket;

    /// <summary>Seconds until the next free premium summon; 0 when it is there.</summary>
    public float FreeTimerValue => Free == null ? 0 : Summons.GetRemainTime(Free.Index);

    /// <summary>Whole seconds until the next free premium summon, for a clock. Less than a second is still no free summon.</summary>
    public int FreeIn => (int)MathF.Ceiling(FreeTimerValue);

    /// <summary>The boxes that are on show.</summary>
    public int[] RollingGachaIndex { get; } =
        Find(type, SummonType.Premium_Char, row => row.GachaCount == 1 && row.PropertyType == CurrencyType.PT_DIAMOND)?.GachaIndex ?? [];

    /// <summary>The one that is free at times.</summary>
    public SummonData_Info? Free { get; } = Find(type, SummonType.Premium_Char, row => row.IsFreeAtTimes);

    /// <summary>What one or ten cost at present.</summary>
    public SummonData_Info? Offer(bool isPremium, bool isTen) => (isPremium, isTen) switch
    {
        (true, true) => Premium10,
        (true, false) => Premium,
        (false, true) => Normal10,
        _ => Normal,
    };

    static bool IsTicket(SummonData_Info row) => row.PropertyType is not (CurrencyType.PT_DIAMOND or CurrencyType.NONE);

    static SummonData_Info? Find(SummonTab tab, SummonType kindOfKnights, Func<SummonData_Info, bool> isIt)
    {
        // Each altar has ten numbers for its kinds.
        var kind = (SummonType)((int)kindOfKnights + 10 * (int)tab);
        return CSummonData_Manager.Instance.GetInfoList().FirstOrDefault(row => row.SummonType == kind && isIt(row));
    }
}
