using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A button with a cost. One that the player can't pay looks faint but takes clicks, so that the screen can say what
/// is missing.
/// </summary>
public sealed class UIButtonLayoutController : Component
{
    static readonly Colour Payable = Colour.FromRgb(0xfffaf0);

    /// <summary>Of a price that the player can't pay, on a dark ground.</summary>
    public static readonly Colour TooMuch = Colour.FromRgb(0xff9f95);

    /// <summary>Of a price on a dark ground.</summary>
    public static Colour PriceColour(bool canPay) => canPay ? Payable : TooMuch;

    // Bound by name from the layout pieces of buttons.
    public UILabel? Label, Price;
    public UISprite? Icon;

    UIButton button = null!;
    string? face;
    Colour ink;

    public UIButton Button => button;

    /// <param name="isReady">Whether there is all else that it takes.</param>
    public void SetPrice(string price, bool canPay, bool isReady = true)
    {
        Price.SetText(price);
        SetBtnEnable(canPay && isReady);
        Price.SetColour(PriceColour(canPay));
    }

    public void SetBtnEnable(bool enable)
    {
        button.IsEnabled = true;
        Icon.Show();
        Look(enable);
    }

    /// <summary>There is nothing more to buy: says so in place of the price.</summary>
    public void SetBtnMax()
    {
        button.IsEnabled = false;
        Look(false);
        Icon.Show(false);
        Price.SetText("MAX");
        Price.SetColour(Payable);
    }

    protected override void OnCreated()
    {
        button = Node.GetOrAdd<UIButton>();
        (face, ink) = (button.NormalSprite, Label?.Colour ?? default);
    }

    void Look(bool payable)
    {
        button.NormalSprite = payable ? face : button.DisabledSprite ?? face;
        Label.SetColour(payable ? ink : button.DisabledInk ?? ink);
        Price.SetColour(PriceColour(payable));
    }
}
