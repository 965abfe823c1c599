using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Somebody whose soul stones a promotion or an awakening takes, or may take. It stands on the layout piece "material".</summary>
public sealed class CharacterMaterialView : UIViewBase
{
    // Bound by name from the layout piece.
    public Node? addSprite;

    KnightView face = null!;
    Node? locked, used;
    int needed;

    /// <summary>As players win him, whatever has become of him since; none while nobody has been chosen.</summary>
    public BS_BASE_CHARACTER? Giver { get; private set; }

    public bool IsPossiblePromotion => Giver != null && Characters.FindHoldCharacter(Giver.Index) != null && Held(Giver) >= needed;

    /// <summary>Shows how many soul stones there are of somebody, and how many it takes.</summary>
    public void SetData(BS_BASE_CHARACTER giver, int needed) => Show(giver, giver, needed);

    /// <summary>In a list: whether the player hasn't got him, and whether he gives his already.</summary>
    public void SetMarks(bool isLocked, bool isUsed)
    {
        locked.Show(isLocked);
        used.Show(isUsed);
    }

    /// <summary>Nobody yet: anyone of this grade will do.</summary>
    public void SetEmpty(BS_BASE_CHARACTER wanted, int needed) => Show(null, wanted, needed);

    protected override void OnCreated()
    {
        face = Node.Get<KnightView>()!;
        (locked, used) = (Node.Find("Marks/Lock"), Node.Find("Marks/Worn"));
    }

    void Show(BS_BASE_CHARACTER? giver, BS_BASE_CHARACTER row, int needed)
    {
        (Giver, this.needed) = (giver, needed);
        face.SetData(row);
        face.Icon.Show(giver != null);
        face.areaIcon.Show(giver != null);
        addSprite.Show(giver == null);
        face.Count.SetText(giver == null ? $"{needed}" : K75CharacterUtil.GetUIDisplayStones(Held(giver), needed));
        face.Count?.Node.Parent.Show();
    }

    static int Held(BS_BASE_CHARACTER giver) => Characters.GetCharacterSoulStoneAmount(giver.Index);
}
