/*
 * Draws one door of a dungeon page from its table row and from the player's record there. SetData
 * also leaves the dungeon's index on the button, where the page reads it after a tap to find what
 * to open. WhyLocked serves both the lock drawn here and the page's check before opening, so the
 * two agree.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The door of a dungeon, with its keeper, and with what is to be had behind it.</summary>
public sealed class DungeonView : UIViewBase
{
    // Bound by name from the layout.
    public UILabel? dungeonNameLabel, dungeonLevelLabel, bonusLabel, keeperLabel;
    public UISprite? doorSprite, door2Sprite;
    public UISprite[] rewardSprites = [], banSprites = [];
    public Figure? door;
    public Node? eventSpriteObj, Ban, Lock;

    /// <summary>What keeps a door shut; nothing if it is open. Behind some lies what only awakenings take.</summary>
    public static string? WhyLocked(BS_BASE_DUNGEON_INFO dungeon)
    {
        if (!dungeon.DropProperty2.Contains(DropPropertyType.AWAKENING_STONE)) return null;
        if (!K75PAM.Instant.IsAwakenContentsOpen) return K75Text.Get("210101");
        // Only the AWAKENING type asks for the entry condition as well; another type that drops
        // the stones is open once the awakening contents are.
        return dungeon.type != DungeonType.AWAKENING || K75CharacterUtil.IsAbleEnterAwakeDungeon(isUseToast: false)
            ? null : K75Text.Get("99403", K75PAM.Instant.EnterAwakeDungeonLv);
    }

    public void SetData(BS_BASE_DUNGEON_INFO dungeon)
    {
        var bonus = K75DungeonModel.GetBonusMultiplyValue(dungeon.Index);
        var (top, echo) = Dungeons.GetDungeonData(dungeon.Index);
        dataIndex = dungeon.Index;
        Node.Get<UIButton>()!.Id = dungeon.Index;
        dungeonNameLabel.SetText(K75Text.Get(dungeon.TitleLocalIndex));
        dungeonLevelLabel.SetText(K75Text.Get("90013", top));
        dungeonLevelLabel?.Node.Parent.Show(top > 0);
        // A bonus of 1 keeps the plain sprites. Anything higher takes the x2 ones, even 3; the
        // number itself goes to bonusLabel alone.
        doorSprite.SetSprite(bonus > 1 ? "ui_mission_group_placemark_contents_x2" : "ui_mission_group_placemark_contents");
        door2Sprite.SetSprite(bonus > 1 ? "ui_mission_group_placemark_x2" : "ui_mission_group_placemark");
        eventSpriteObj.Show(bonus > 1);
        bonusLabel.SetText(K75Text.Get("215009", bonus));
        // A nonzero echo takes the place of the row's own keeper. If no character is found, the
        // figure and name set before stay.
        if (CCharacter_Manager.Instance.GetInfo(echo != 0 ? echo : dungeon.doorIndex) is { } keeper)
        {
            if (door != null) door.FigureName = K75CharacterUtil.NameAt(keeper.ImageName, 0);
            keeperLabel.SetText(K75Text.Get("mission.echo", K75Text.Get(keeper.LocalNameIndex)));
        }
        for (var i = 0; i < rewardSprites.Length; i++)
        {
            // A slot past the end of the list gets the enum's default instead of an exception, and
            // shows only if that maps to a currency.
            var spoils = K75DungeonModel.CurrencyOf(dungeon.DropProperty2.ElementAtOrDefault(i));
            rewardSprites[i].Show(spoils != CurrencyType.NONE);
            if (spoils != CurrencyType.NONE) rewardSprites[i].SetSprite(K75CommonUtil.GetCurrencyIconName(spoils, isLarge: false));
        }
        CharacterArea[] banned = [.. dungeon.Banned];
        Ban.Show(banned.Length > 0);
        for (var i = 0; i < banSprites.Length; i++)
        {
            banSprites[i].Show(i < banned.Length);
            if (i < banned.Length) banSprites[i].SetSprite(K75CharacterUtil.GetCharacterAreaSpriteName(banned[i], isBasic: true));
        }
        var reason = WhyLocked(dungeon);
        Lock.Show(reason != null);
        Lock?.Find<UILabel>("Words/Label").SetText(reason);
    }
}
