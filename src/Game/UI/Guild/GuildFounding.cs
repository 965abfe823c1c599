/*
 * Collects a name, an emblem and the terms of a new guild and sends them to the server in one
 * request. Opening the page starts afresh, with a random emblem and a sample description. The
 * emblem popup and this page share Guild.SelectedGuildEmblem, and an event tells the page to draw
 * it again.
 */
using System.Globalization;
using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>The page on which the player founds a guild, for diamonds.</summary>
public sealed class GuildFounding : UITabMenuMonoBase
{
    /// <summary>What a new guild might say of itself.</summary>
    const int Samples = 7;

    // Bound by name from the layout.
    public UISprite? Emblem;
    public UITextField? Name;
    public GuildTerms? Terms;
    public UIButtonLayoutController? Found;

    protected override void OnEnableUI()
    {
        Events.Add(ReferenceManager.Instant.GuildEmblemSelected, ShowEmblem);
        Events.Add(Money.money_update_event, (_, _) => ShowPrice());
        Events.Busy<rq_create_guild>(Found?.Button);
        Events.Add(Session.Event.On<rs_create_guild>(), answer =>
        {
            if (answer.result != 0) Name?.Focus(); // mostly another guild has it
        });
        // The upper end of Next is left out, hence the + 1: with 20 emblems this draws 1 to 20.
        Guild.SelectedGuildEmblem = Host.Random.Next(1, Guild.GuildEmblemCount + 1);
        if (Name != null) (Name.Text, Name.Next) = ("", Terms?.Desc);
        Name?.Focus();
        // Next(7) gives 0 to 6, so the sample is one of the texts 160150 to 160156.
        Terms?.SetData(K75Text.Get($"16015{Host.Random.Next(Samples)}"), 0, GuildJoinType.Free);
        ShowEmblem();
        ShowPrice();
    }

    void ShowEmblem() => Emblem.SetSprite(GeneralUtils.GetGuildEmblemSprite(Guild.SelectedGuildEmblem));

    void ShowPrice()
    {
        var price = K75PAM.Instant.GuildCreateDiamonds;
        Found?.SetPrice(price.ToString(CultureInfo.InvariantCulture), Money.GetValue(CurrencyType.PT_DIAMOND) >= price);
    }

    void OnEmblem() => Popups.RequestOpenPopUpUI(UI_TYPE.UI_SELECT_GUILD_EMBLEM_POPUP);

    void OnFound()
    {
        var name = Name?.Text ?? "";
        // Letters come first, so a name that can't be drawn is refused before the terms are looked
        // at.
        if (!Fonts.Have(name))
        {
            Toast("name.letters");
            Name?.Focus();
        }
        else if (Terms != null && Terms.IsAllowed())
            Session.On_rq_create_guild(name, Terms.Description, Guild.SelectedGuildEmblem, Terms.LevelLimit, Terms.JoinType);
    }

    void OnBack() => onDisableEvent?.Invoke();
}
