using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Somebody's place in a ranking; a tap shows him more closely. It stands above the layout piece "rank".</summary>
public sealed class RankingView : UIViewBase
{
    /// <summary>What the players are ranked by.</summary>
    public enum Type { Knight, Stage, PVP, Guild, DGod, Raid }

    // Bound by name from the layout piece.
    public UISprite? Medal, Icon;
    public UILabel? Rank, Name, Guild, Value, Rate;

    Ranking? player;
    Type kind;

    /// <param name="ranking">None for the player himself, as long as the server hasn't told where he stands.</param>
    public void SetData(Ranking? ranking, Type type)
    {
        (player, kind) = (ranking, type);
        var place = ranking?.rank ?? 0;
        ShowPlace(Medal, Rank, place, place <= 100 ? $"{place}" : K75Text.Get("214103", Percent(ranking!)));

        ShowName(Name, Guild, Icon, ranking?.userNick ?? (Models.mlGuild.MyGuild is { } guild ? $"{Account.nickName}/{guild.EmblemNumber}/{guild.Name}" : Account.nickName));
        var score = place > 0 ? ranking!.rankScore : 0;
        var duels = type == Type.PVP && place > 0 ? DuelRecord.Of(score) : default;
        Value.SetNumber(type == Type.PVP ? duels.Wins : score, "n0");
        Rate.SetText(K75Text.Get("214214", duels.WinRate));
    }

    /// <summary>Shows a place in any ranking: a medal for the first three, and the text for all others who have one.</summary>
    public static void ShowPlace(UISprite? medal, UILabel? label, int place, string text)
    {
        var hasMedal = place is > 0 and <= 3;
        medal.Show(hasMedal);
        if (hasMedal) medal.SetSprite(GeneralUtils.RankingIconSprite(place));
        label.Show(!hasMedal);
        label.SetText(place > 0 ? text : "-");
    }

    /// <summary>Shows who it is, and his guild if he has one.</summary>
    /// <param name="userNick">"name", or "name/emblem/guild".</param>
    public static void ShowName(UILabel? name, UILabel? guild, UISprite? icon, string userNick)
    {
        var parts = userNick.Split('/');
        var isInGuild = parts.Length > 2;
        name.SetText(parts[0]);
        guild.SetText(isInGuild ? parts[2] : K75Text.Get("ranking.alone"));
        icon.SetSprite(isInGuild && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var emblem) ? GeneralUtils.GetGuildEmblemSprite(emblem) : "player");
    }

    /// <summary>Of duellists the nearest, as their market has it too; of others the one begun.</summary>
    int Percent(Ranking one)
    {
        var percent = 100f * one.rank / Math.Max(one.rank, one.totalUser);
        return (int)(kind == Type.PVP ? MathF.Round(percent) : MathF.Ceiling(percent));
    }

    void OnClick()
    {
        if (player is { userID: > 0 }) Popups.RequestOpenPopUpUI<UI_PopupRankingDetailInfo>(UI_TYPE.UI_RANKING_DETAIL_INFO_POPUP)?.SetData(player.userID, player.userNick, kind, 0);
    }
}
