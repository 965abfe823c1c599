namespace Hourgate.Game;

// Raids of the guild.
public sealed partial class NetworkSession
{
    public void On_rq_guildraid_stat() => Ask(new rq_guildraid_stat());
    public bool On_rq_guildraid_open(RaidRarityType rarity) => Buy(new rq_guildraid_open { opentype = (sbyte)(rarity + 1) });
    public void On_rq_guildraid_bosshp() => AskNow(new rq_guildraid_bosshp());

    /// <summary>The list of a rarity, or, with 3, that of the open raid.</summary>
    public void On_rq_guildraid_ranking(int type) => Ask(new rq_guildraid_ranking { type = (sbyte)type });
    public void On_rq_guildraid_userdeckinfo(long userId, int type) => Ask(new rq_guildraid_userdeckinfo { userid = userId, decktype = (sbyte)type }, isShown: true);

    public void On_rq_guildraid_tickettimer() => Ask(new rq_guildraid_tickettimer());
    public bool On_rq_guildraid_buyticket() => Buy(new rq_guildraid_buyticket());

    public void On_rq_guildraid_mydeckinfo() => Ask(new rq_guildraid_mydeckinfo());
    public void On_rq_guildraid_change_deckslot(int slot) => Ask(new rq_guildraid_change_deckslot { slot = (sbyte)slot });

    public void On_rq_guildraid_set_userdeckinfo(int slot, params IEnumerable<int> knights) =>
        Ask(new rq_guildraid_set_userdeckinfo { userid = Account.userid, slot = (sbyte)slot, tableindices = [.. knights] });

    public bool On_rq_guildraid_startbattle(int raidLevel) => Fight(K75BattleType.RaidBattle, new rq_guildraid_startbattle { raidindex = raidLevel });

    /// <summary>Reports what the boss has suffered since the last report, some seconds ago.</summary>
    public void On_rq_guildraid_damage(BigDecimal damage, float period) => Ask(new rq_guildraid_damage { damage = damage.ToDoubleNoScale(), period = period });

    /// <summary>Reports the parts of an upgrade point that were earned since the last report.</summary>
    public void On_rq_guildraid_add_enchantgauge(float gained) => Ask(new rq_guildraid_addenchantgauge { incenchantgauge = gained });

    public bool On_rq_guildraid_enchant(int upgrade) => Buy(new rq_guildraid_enchant { type = (sbyte)upgrade }, about: upgrade);

    /// <summary>Ends a battle. Its last report goes first: damage that came after the end would count for nothing.</summary>
    public void On_rq_guildraid_endbattle() => Ask(new rq_guildraid_endbattle());

    /// <summary>For how long whose raid stones count double.</summary>
    public void On_rq_raidstone_double_time() => Ask(new rq_raidstone_double_time());
    public void On_rq_raidstone_double_changetime() => Ask(new rq_raidstone_double_chagetime());
}
