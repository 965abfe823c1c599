/*
 * A row of the guild list: SetData fills it and chooses which button it has, and the taps act on
 * the guild it was last given. Joining and taking back a request both go through Confirm, which
 * sends nothing until the player agrees.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A guild that the player may join. A tap beside the button shows who is in it.</summary>
public sealed class GuildView : UIViewBase
{
    // Bound by name from the layout.
    public UISprite? Emblem;
    public UILabel? LevelLabel, MasterNameLabel, Description, JoinLevelLimitLabel;
    public Node? Join, Ask, Asked; // the button, by what it does

    GuildData guild = new();

    public void SetData(GuildData guild)
    {
        this.guild = guild;
        Emblem.SetSprite(GeneralUtils.GetGuildEmblemSprite(guild.EmblemNumber));
        LevelLabel.SetText($"{GeneralUtils.GuildJoinLevelLimitString(guild.Level)} {guild.Name}");
        Description.SetText(guild.Description);
        MasterNameLabel.SetText(K75Text.Get("guild.led", guild.MasterNickname, guild.CurrentMemberCount, guild.MaxMemberCount));
        JoinLevelLimitLabel.Show(guild.JoinLevelLimit > 0);
        JoinLevelLimitLabel.SetText(GeneralUtils.GuildJoinLvlString(guild.JoinLevelLimit));
        Asked.Show(guild.HasRequestedToJoin);
        // A request already made hides both Join and Ask and leaves Asked. Otherwise the guild's
        // join type decides: Free shows Join, Approval shows Ask.
        Join.Show(!guild.HasRequestedToJoin && guild.GuildJoinType == K75GuildModel.GuildJoinType.Free);
        Ask.Show(!guild.HasRequestedToJoin && guild.GuildJoinType == K75GuildModel.GuildJoinType.Approval);
    }

    void OnJoin()
    {
        // The serial is copied before the question opens. SetData may give this row another guild
        // meanwhile, and reading the field on OK would then send the request for the wrong one.
        var serial = guild.Serial;
        if (guild.HasRequestedToJoin) Confirm("160215", session => session.On_rq_cancel_guild_join_request(serial));
        else Confirm("160214", session => session.On_rq_join_guild(serial));
    }

    void Confirm(string question, Action<NetworkSession> ask) =>
        Popups.AddMsgBoxOkCancel(() => ask(Session), null, K75Text.Get(question, Markup.Literal(guild.Name)), instantCallback: true);

    void OnMembers() => UI_PopupRankingGuildMemberInfo.Open(guild.Serial);
}
