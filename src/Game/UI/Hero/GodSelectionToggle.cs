using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A god who may go along: in the hero's next life, or up the tower.</summary>
public sealed class GodSelectionToggle : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Icon, AttackType;
    public UILabel? nameLabel, coreLabel, upgradeLabel;

    /// <summary>Shows the player's gods, in the order of their peoples.</summary>
    public static void ShowGods(GodSelectionToggle[] views)
    {
        for (var i = 0; i < views.Length; i++)
        {
            var god = Characters.FindGodFromArea((CharacterArea)(i + 1));
            views[i].Show(god != null);
            if (god != null) views[i].SetData(god);
        }
    }

    /// <summary>Chooses the god who is with the hero, or one by chance if the server has named none.</summary>
    public static void ChooseActive(UIToggleController? gods) =>
        gods?.Set(Characters.activeGod > 0 ? (int)Characters.activeGod - 1 : Host.Current.Random.Next(gods.Toggles.Length), report: false);

    void SetData(K75CharacterData god)
    {
        Icon.SetSprite(god.table?.UIListIconName);
        if (god.table is { } row) AttackType.SetSprite(K75CharacterUtil.GetCharacterAttackTypeSpriteName(row));
        nameLabel.SetText(GeneralUtils.CharAreaName(god.godArea));
        coreLabel.SetText($"Lv.{god.godLv:n0}");
        upgradeLabel.SetText($"Lv.{god.upgradeLv:n0}");
    }
}
