using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Whom a floor of a mission keeps out: kinds of knights, and some by name.</summary>
public sealed class BanInfoView : Component
{
    const float Gap = 4;

    // Bound by name from the layout.
    public UISprite[] kinds = [];
    public KnightView[] knights = [];

    /// <summary>Where the signs stand in a row of their own: how wide it gets before they move closer together.</summary>
    public float Room { get; set; }

    public void SetData(DungeonFloorBan_Info? ban)
    {
        string[] icons = ban == null ? [] : [.. K75CharacterUtil.GetBanIcons(ban)];
        for (var i = 0; i < kinds.Length; i++)
        {
            kinds[i].Show(i < icons.Length);
            if (i < icons.Length) kinds[i].SetSprite(icons[i]);
        }
        if (Room > 0 && Node.Get<UIRow>() is { } row) row.Gap = Math.Min(Gap, (Room - icons.Length * kinds[0].Width) / Math.Max(1, icons.Length - 1));
        BS_BASE_CHARACTER[] banned = [.. (ban?.BanCharacters ?? []).Select(CCharacter_Manager.Instance.GetInfo).OfType<BS_BASE_CHARACTER>()];
        for (var i = 0; i < knights.Length; i++)
        {
            knights[i].Show(i < banned.Length);
            if (i < banned.Length) knights[i].SetData(banned[i]);
        }
        Node.Show(icons.Length > 0 || knights.Length > 0 && banned.Length > 0);
    }
}
