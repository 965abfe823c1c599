using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One side of a duel: who leads it, and his party. It stands on the layout piece "duel-side".</summary>
public sealed class DuelSideView : UIViewBase
{
    // Bound by name from the layout piece.
    public UILabel? Rank, Level, Name, Guild;
    public UISprite? Emblem;
    public PvPCharacterFrame[] Party = [];

    /// <param name="rank">As it is told of others: in words.</param>
    /// <param name="guild">Empty for somebody without one.</param>
    public void SetData(string rank, int level, string name, string guild, int emblem, IReadOnlyList<K75CharacterData> party)
    {
        Rank.SetText(rank);
        Level.SetText($"Lv.{level}");
        Name.SetText(name);
        Guild.SetText(guild == "" ? K75Text.Get("142035") : guild);
        Emblem.SetSprite(guild == "" ? "player" : GeneralUtils.GetGuildEmblemSprite(emblem));
        for (var i = 0; i < Party.Length; i++) Party[i].SetData(party.ElementAtOrDefault(i));
    }

    /// <summary>Marks somebody who may be of this side.</summary>
    public void OnDeath(K75CharacterData fallen) => Array.Find(Party, place => place.Knight == fallen)?.SetCharacterDeath();
}
