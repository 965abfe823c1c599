namespace Hourgate.Engine;

/// <summary>Anything with an opacity of its own, from 0 to 1, such as a widget, a panel or a figure.</summary>
public interface IFadable
{
    float Alpha { get; set; }
}
