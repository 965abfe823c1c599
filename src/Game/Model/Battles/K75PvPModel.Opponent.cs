/*
 * Turns the server's answer to a duel request into the opponent's profile and fighters, which
 * K75MonsterModel then lists as the enemies. PvPBattleStart first checks the answer's lists, then
 * calls MeetOpponent, and calls UpdateTotalData only after its listeners have heard of the start.
 * Both methods share DicOpponentCharacterData, which keeps its contents until the next duel
 * begins.
 */
using System.Globalization;

namespace Hourgate.Game;

// Whom the player fights, or has fought last.
public sealed partial class K75PvPModel
{
    /// <summary>The hero, who stands in for a god: gods have no place in a duel.</summary>
    const int Hero = 10_000;

    /// <summary>
    /// Read when the result is sent, so it must not change during a duel.
    /// </summary>
    public long OpponentID;
    public string OpponentName { get; private set; } = "";
    public string OpponentRank { get; private set; } = "";
    public int OpponentHeroLv { get; private set; }
    public string OpponentGuildName { get; private set; } = ""; // empty without one
    public int OpponentGuildIcon { get; private set; }

    /// <summary>His fighters by their rows, in his order.</summary>
    public readonly OrderedDictionary<int, K75CharacterData> DicOpponentCharacterData = [];

    /// <summary>
    /// The nickname packs several fields: "A/7/B/C" gives name A, icon 7, guild B and rank C, while
    /// "A/C" gives only name and rank.
    /// </summary>
    void MeetOpponent(rs_pvp_battle_start answer)
    {
        (OpponentID, OpponentHeroLv) = (answer.opponentid, answer.heroLv);
        (OpponentName, OpponentRank, OpponentGuildName, OpponentGuildIcon) = answer.nickname.Split('/') switch
        {
            [var name, var emblem, var guild, .. var rank] => (name, rank.FirstOrDefault(""), guild, int.TryParse(emblem, CultureInfo.InvariantCulture, out var icon) ? icon : 0),
            [var name, var rank] => (name, rank, "", 0),
            [var name, ..] => (name, "", "", 0),
            _ => ("", "", "", 0),
        };

        DicOpponentCharacterData.Clear();
        var hasGod = false;
        // One index serves all the lists, so skipped fighters don't shift the levels of those
        // behind them.
        for (var i = 0; i < answer.tableindexs.Count; i++)
        {
            var row = CCharacter_Manager.Instance.GetInfo(answer.tableindexs[i]);
            if (row?.Type == CharacterType.HERO) continue;
            if (row?.Type == CharacterType.GOD)
            {
                // Only the first god is replaced; further ones are dropped.
                row = hasGod ? null : CCharacter_Manager.Instance.GetInfo(Hero);
                hasGod = true;
            }
            if (row == null) continue;
            var knight = new K75CharacterData { serialId = row.Index, upgradeLv = answer.dragonstonelevels[i], goldLv = 1, promotionLv = answer.promolevels[i] };
            knight.SetForm(row);
            // Runes are listed by place first, then by fighter; a list that is too short yields a
            // default.
            if (K75PAM.Instant.IsAwakenContentsOpen) knight.kinghtEquipedRune.SetEquipedRuneList(answer.runes.Select(place => place.ElementAtOrDefault(i)));
            // Of two equal rows the first stays.
            if (!DicOpponentCharacterData.TryAdd(row.Index, knight)) GeneralUtils.DebugPopup("{0} brings {1} twice", OpponentName, row.Index);
        }
    }

    /// <summary>Gives his knights what their promotions and his hero's level add.</summary>
    void UpdateTotalData()
    {
        var effects = K75PvPOpponentSysEffectManager.Instant;
        effects.GetFinalSysEffect();
        // Two percentages become one factor: a bonus of 20 at 50 percent gives 1.2 * 0.5 = 0.6.
        var hero = (100 + GeneralUtils.BonusKnightStatByHeroLevel(OpponentHeroLv)) * 0.01 * K75PAM.Instant.PvPHeroLvDamageHpPercent * 0.01;
        foreach (var (index, knight) in DicOpponentCharacterData)
        {
            if (knight.table is not { } row) continue;
            var total = effects.DicPvPOpponentTotalSysFinal[index];
            K75CharacterModel.Raise(knight, row, total, K75SysEffectFinalType.PvP);
            var (damage, hp) = K75CharacterModel.Raise(row, total, hero);
            K75Formula.Formula_CharacterDamageHPData(knight, damage, hp, isEnemy: true);
        }
    }
}
