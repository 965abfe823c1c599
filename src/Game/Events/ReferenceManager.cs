using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Tells the whole game of things that concern several of its parts. A model tells of an answer once it has applied it,
/// so whoever hears of it finds the new state.
/// </summary>
public sealed class ReferenceManager : ScriptSingleton<ReferenceManager>
{
    /// <summary>Where coins and rewards fly to: the purse that shows. None before the lobby.</summary>
    public UserMoneyPosition? MoneyPosition { get; set; }

    // Items: what a promotion still needs, what the player has picked for it, and what has become of an item.
    public readonly Handlers<MaterialWanted> SelectedEquipmentMaterialInfo = new(), SelectedArtifactMaterialInfo = new();
    public readonly Handlers<MyEquipment> SelectedEquipmentMaterial = new();
    public readonly Handlers<MyArtifact> SelectedArtifactMaterial = new();
    public readonly Handlers EquipmentLevelUp = new(), EquipmentPromote = new(), EquipmentReset = new();
    public readonly Handlers ArtifactLevelUp = new(), ArtifactPromote = new(), ArtifactReset = new();

    // Runes on offer; not used.
    public readonly Handlers RuneSummonLoad = new(), RuneSummonRefresh = new(), RuneSummonPurchase = new();
    public readonly Handlers RuneSummonRefreshPurchase = new(), RuneSummonRefreshCount = new();

    // Duels.
    public readonly Handlers PvPInfo = new(), PvPChallengePurchase = new(), PvPSeasonReset = new(), PvPTimeOver = new(), ClickPvPBattleEnter = new();
    public readonly Handlers<rs_pvp_battle_start> PvPBattleStart = new();
    public readonly Handlers<rs_pvp_battle_end> PvPBattleEnd = new();

    // The stage and the lobby's frame.
    public readonly Handlers ResetDropValue = new(), GameSpeed5X = new();

    /// <summary>The player leaves, perhaps for good: gold on its way to the purse must be there before the purse is reported.</summary>
    public readonly Handlers PayDropValue = new();
    public readonly Handlers<rs_warrior_rebirth> HeroRebirth = new();
    public readonly Handlers<K75CharacterData> SkipStage = new(); // the knight who did it
    public readonly Handlers<bool> ActiveMainMenuGrid = new(), ToggleGameSpeedBtn = new(), ActiveMileageShopCurrency = new();
    /// <summary>Points at another tab of the lobby, where a newcomer had better go now; NONE if he is where he should be.</summary>
    public readonly Handlers<UI_LobbyMain.MainLobbyMenuType> GuideToTab = new();
    public readonly Handlers<bool> CityNotification = new(), KnightNotification = new();

    /// <summary>The player is back after an absence, or the line after a loss, or a list has waited in vain: ask anew for what may have changed.</summary>
    public readonly Handlers ReturnFromBackground = new();
    public readonly Handlers EventDataUpdate = new();

    // The guild.
    public readonly Handlers NonGuildWeeklyPoint = new(), MyGuildInfo = new(), CreateNewGuild = new(), LeaveGuild = new(), CancelJoinGuild = new();
    public readonly Handlers GuildChangeInfo = new(), GuildNoticeChange = new(), GuildSearchResult = new(), GuildJoinRemainTime = new(), GuildEmblemSelected = new();
    public readonly Handlers<byte> GuildListLoad = new(); // which list
    public readonly Handlers<int> RankGuildInfo = new(); // the guild
    public readonly Handlers<rs_join_guild> JoinGuild = new();
    public readonly Handlers MyGuildMemberListLoad = new(), RankingGuildMemberListLoad = new(), GuildJoinRequestMemberListLoad = new(), GuildLoginMember = new();
    public readonly Handlers KickGuildMember = new(), KickedFromCurrentGuild = new(), AppointGuildMaster = new();
    public readonly Handlers GuildSubLeaderAppoint = new(), GuildSubLeaderRemove = new();
    public readonly Handlers ApproveGuildMember = new(), DenyGuildMember = new(), BadJoinRequestGuildMember = new();
    public readonly Handlers SendGuildChat = new(), NewGuildChat = new(), NewGuildChatNotification = new(), GuildChatList = new();
    public readonly Handlers GuildBuffListLoad = new(), GuildBuffReset = new();
    public readonly Handlers<int> GuildBuffLevelUp = new(); // which group of buffs
    public readonly Handlers GuildCoinCooltime = new(), GuildCoinReceive = new(), GuildCoinCooltimeFinished = new();
    public readonly Handlers GuildRaidStoneInfo = new(), GuildRaidStoneDonationList = new(), GuildMemberRaidStoneDonated = new(), GuildRaidStonBuffUpdate = new();
    public readonly Handlers GuildMemberRebirthPointAdded = new();

    // Its raids.
    public readonly Handlers RaidStatus = new(), RaidOpen = new(), RaidStart = new(), RaidDamage = new(), RaidBossHP = new(), RaidClose = new();
    public readonly Handlers RaidBuyTicket = new(), RaidSetDeckInfo = new(), RaidMyDeckInfo = new(), RaidCharacterList = new();
    public readonly Handlers RaidOpenTimeOut = new(), RaidOpenBroadcast = new(), RaidBattleTimeOut = new();
    public readonly Handlers<bool> RaidEnd = new(); // whether it was won
    public readonly Handlers<int, bool> RaidBattleUpgrade = new(); // which upgrade, and whether it succeeded
    public readonly Handlers<sbyte> RaidRankListLoad = new(); // which list

    /// <summary>The back key was pressed in a battle of the tower, or of a raid, with no popup open.</summary>
    public readonly Handlers DGodBackButtonPause = new(), RaidBackButtonPause = new();
}

/// <summary>What a place of a promotion takes: items of a type and a grade, and how many.</summary>
public readonly record struct MaterialWanted(int Type, int Grade, int RequiredCount);

/// <summary>Where the diamonds and the gold of a purse stand on the screen.</summary>
public sealed class UserMoneyPosition : Component
{
    public Node? DiamondTransform, GoldTransform;
}
