using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What one place of a market sells. It stands on the layout piece "market-card".</summary>
public sealed class MarketCard : UIViewBase
{
    // Bound by name from the layout piece.
    public KnightView? Who;
    public RewardView? What;
    public UILabel? Name, About, Note;
    public UIButton? Body; // tells more about knights and items
    public UIButtonLayoutController? Buy;
    public UISprite? Kind; // of an artifact: there is a place for each
    public Node? Sold, New;

    public void SetData(MarketItem item)
    {
        var text = item.Text;
        var knight = item.ItemType is MarketItemType.SoulStone or MarketItemType.Character ? CCharacter_Manager.Instance.GetInfo(item.TableIndex) : null;
        Who.Show(knight != null);
        What.Show(knight == null);
        Body.SetEnabled(knight != null || item.Thing != null);
        if (knight != null) ShowKnight(knight, item.ItemAmount);
        else What?.SetData(text, item.ItemAmount);
        Kind.Show(item.Thing is Artifact);
        if (item.Thing is Artifact artifact) Kind.SetSprite(GeneralUtils.ArtifactTypeIconSprite(artifact.ArtifactType));
        Name.SetText(text.Name);
        About.SetText(item.Thing is { } thing ? GeneralUtils.EquipEffectString(thing) : K75Text.Get(item.DescIndex));
        New.Show(!item.IsSold && item.ItemType switch
        {
            MarketItemType.SoulStone => !Characters.IsCharacterOwned(item.TableIndex),
            MarketItemType.Equipment => !Models.mlEquipmentInventory.dicIndexMyEquipment.ContainsKey(item.TableIndex),
            MarketItemType.Artifact => !Models.mlArtifactInventory.dicIndexMyArtifact.ContainsKey(item.TableIndex),
            _ => false,
        });
        Note.SetText(NoteOn(item));
        Buy.Show(!item.IsSold);
        Sold.Show(item.IsSold);
        Buy?.Icon.SetSprite(K75CommonUtil.GetCurrencyIconName(item.Currency, isLarge: false));
        Buy?.SetPrice($"{item.CoinValue:n0}", Money.CanAfford(item.Currency, item.CoinValue), !item.IsAtLimit);
    }

    void ShowKnight(BS_BASE_CHARACTER row, int amount)
    {
        Who!.SetData(row);
        Who.Count.SetText($"{amount:n0}");
        Who.Count?.Node.Parent.Show(amount > 1);
    }

    /// <summary>How often it can be had, how many soul stones the player has, or what it does for whoever owns it.</summary>
    static string NoteOn(MarketItem item)
    {
        if (item.ItemType == MarketItemType.SoulStone)
        {
            // Who isn't his yet comes when there are enough.
            var key = Characters.IsCharacterOwned(item.TableIndex) ? "174118" : "market.stones";
            return K75Text.Get(key, Characters.GetCharacterSoulStoneAmount(item.TableIndex), CCharacter_Manager.Instance.GetInfo(item.TableIndex)?.SoulStone);
        }
        if (item.Thing is { } thing) return GeneralUtils.OwnEffectString(thing);
        return item.PurchaseLimitType == MarketPurchaseLimitType.Unlimited ? ""
            : K75Text.Get("market.count", item.PurchaseCount, item.PurchaseLimitCount, GeneralUtils.MarketPurchaseLimitString(item.PurchaseLimitType));
    }
}
