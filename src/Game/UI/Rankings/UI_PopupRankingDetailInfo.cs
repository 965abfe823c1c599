using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A player whom a ranking names: his guild, the party that he has his place with, and what other knights he has.</summary>
public sealed class UI_PopupRankingDetailInfo : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? userName, heroLevel, guildName, guildMember;
    public UISprite? guildIcon;
    public UIWrapContentController? Party;
    public Node? userInfoObj;
    public GradeLine[] guildPtLabels = [];

    IReadOnlyList<(BS_BASE_CHARACTER Row, RankingDetail Knight)> knights = [];
    (long User, RankingView.Type Type, int Party) shown;
    bool mayHaveGuild; // if not, what comes is still about somebody before him
    bool hasOthers; // the ranking of raids doesn't tell of them

    /// <param name="userNick">"name", or "name/emblem/guild".</param>
    /// <param name="raidDeckType">Which of his parties, in the ranking of raids.</param>
    public void SetData(long userID, string userNick, RankingView.Type type, int raidDeckType)
    {
        userName.SetText(GeneralUtils.SeperateUserNameFromGuild(userNick, out var hasGuild));
        heroLevel.SetText("");
        ShowGuild(null);
        hasOthers = type != RankingView.Type.Raid;
        userInfoObj.Show(false);
        Party?.ShowLoading();
        // The names of those two don't tell of a guild.
        mayHaveGuild = hasGuild || type is RankingView.Type.Guild or RankingView.Type.Raid;
        shown = (userID, type, raidDeckType);
        Ask();
    }

    void Ask()
    {
        if (mayHaveGuild) Session.On_rq_guild_summary_info(shown.User);
        K75RankingModel.RequestRankingDetail(shown.Type, shown.User, shown.Party);
    }

    protected override void OnStartUI() => Party?.SetOnItemUpdate<KnightView>((view, index) => view.SetData(knights[index].Row, knights[index].Knight.dragonStonelevel, knights[index].Knight.promoLevel));

    protected override void OnEnableUI()
    {
        var model = Models.mlRanking;
        Events.Add(model.onUpdateGuildSummaryInfo, guild =>
        {
            if (mayHaveGuild) ShowGuild(guild);
        });
        Events.Add(model.onUpdateRankingDetailList, OnUpdateRankingDetailList);
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, Ask);
    }

    void ShowGuild(rs_guild_summary_info? guild)
    {
        var isInGuild = guild is { guildSerial: > 0 };
        guildIcon.SetSprite(isInGuild ? GeneralUtils.GetGuildEmblemSprite(guild!.emblem) : "player");
        guildName.SetText(isInGuild ? K75Text.Get("214106", guild!.level, guild.name) : K75Text.Get("ranking.alone"));
        guildMember.SetText(isInGuild ? K75Text.Get("214107", guild!.membercount, guild.maxMembercount) : "");
    }

    void OnUpdateRankingDetailList(int level, IReadOnlyList<RankingDetail> party)
    {
        if (level >= 1) heroLevel.SetText($"Lv. {level}");
        knights =
        [
            .. from knight in K75CharacterUtil.SortOtherUserKnightDeck(K75CharacterUtil.RemoveDuplicateOtherUserKnightDeck(party))
               let row = CCharacter_Manager.Instance.GetInfo(knight.tableIndex)
               where row is { Type: CharacterType.UNIT }
               select (row, knight),
        ];
        Party?.Reset(knights.Count);
        userInfoObj.Show(hasOthers);
        var counts = party.Count > 0 ? party[0].Counts : default;
        for (var i = 0; i < guildPtLabels.Length; i++) guildPtLabels[i].SetData(i, grade => counts[grade]);
    }
}
