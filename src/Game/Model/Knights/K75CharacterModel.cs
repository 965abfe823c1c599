using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The player's knights, hero and gods. A record, once made, stays the same one, so battles and screens may hold it.</summary>
public sealed partial class K75CharacterModel : K75Model
{
    readonly Dictionary<long, K75CharacterData> dicSerialChar = [];
    readonly Dictionary<long, K75CharacterData> dicSerialGod = [];

    /// <summary>The knights by the row under which the player first had them.</summary>
    public readonly Dictionary<int, K75CharacterData> dicTableChar = [];
    public readonly Dictionary<CharacterArea, K75CharacterData> dicAreaGod = [];

    /// <summary>Of all knights, also of those whom the player knows by their soul stones only, in the order in which they came.</summary>
    public readonly List<long> allSerials = [];

    /// <summary>Who has come since the player last looked.</summary>
    public readonly List<long> newCharacterList = [];

    /// <summary>Somebody has come whom the player didn't have. Copies and soul stones are nobody new.</summary>
    public readonly Handlers knightWon = new();

    public K75CharacterData heroCharData { get; } = new();

    /// <summary>The people whose god the player has chosen, and whose hero fights.</summary>
    public CharacterArea activeGod { get; private set; } = CharacterArea.VELISHRY;

    /// <summary>Something has changed that the stats of the party, the hero and the gods follow from. The model's late update clears it.</summary>
    public bool DirtyFlag { get; private set; } = true;

    /// <summary>Something has changed that the stats of the reserve follow from.</summary>
    public bool InactivePartyDirtyFlag { get; private set; }

    public IReadOnlyCollection<K75CharacterData> Knights => dicSerialChar.Values;
    public K75CharacterData? GodCharData => FindGodFromArea(activeGod);
    public int MyCharacterCount => dicSerialChar.Values.Count(knight => !knight.onlySoulStone);

    public K75CharacterData? FindCharacterFromSerialId(long serial) => dicSerialChar.GetValueOrDefault(serial);

    /// <summary>Until the server has listed the hero he has no number, and nobody finds him.</summary>
    public K75CharacterData? FindHeroFromSerialId(long serial) => serial != 0 && heroCharData.serialId == serial ? heroCharData : null;

    public K75CharacterData? FindGodFromSerialId(long serial) => dicSerialGod.GetValueOrDefault(serial);
    public K75CharacterData? FindGodFromArea(CharacterArea area) => dicAreaGod.GetValueOrDefault(area);
    public K75CharacterData? FindCharacterFromTableIndex(int tableIndex) => dicTableChar.GetValueOrDefault(tableIndex);

    /// <summary>The knight that the player has in any of its forms.</summary>
    public K75CharacterData? FindHoldCharacter(int tableIndex)
    {
        if (dicTableChar.GetValueOrDefault(tableIndex) is { } knight) return knight;
        if (CCharacter_Manager.Instance.GetInfo(tableIndex) is not { } row) return null;
        var forms = K75TableUtil.Instant.dicAllCharacters.GetValueOrDefault(K75CharacterUtil.GetOriginKnightTable(row).Index);
        return Held(forms?.table) ?? Held(forms?.promoCharTable) ?? Held(forms?.awakeCharTable);

        K75CharacterData? Held(BS_BASE_CHARACTER? form) => form == null ? null : dicTableChar.GetValueOrDefault(form.Index);
    }

    public int GetCharacterSoulStoneAmount(int tableIndex) => FindHoldCharacter(tableIndex)?.soulStone ?? 0;

    /// <summary>Whether the player has the knight itself, in whatever form, and not only its soul stones.</summary>
    public bool IsCharacterOwned(int tableIndex) => FindHoldCharacter(tableIndex) is { onlySoulStone: false };

    /// <summary>How many knights wear a rune.</summary>
    public int GetMountedRuneCount(int rune) => dicSerialChar.Values.Sum(knight => knight.kinghtEquipedRune.equipedRuneList.Count(worn => worn == rune));

    /// <summary>Chooses the god, by its place among them from 0. The hero goes with it.</summary>
    public void SetSelectGod(int place)
    {
        var god = (CharacterArea)(place + 1);
        if (god != activeGod)
        {
            // They were due beside the other god.
            heroCharData.ClearExtraSkills();
            foreach (var knight in Known(ActiveParty)) knight.ClearExtraSkills();
        }
        activeGod = god;
        SetActiveGroupToHeroData();
    }

    /// <summary>Something that all fighters have, such as a buff of the guild, is worth more or less now, or another kind of battle begins.</summary>
    public void UpdateActivePartyStats() => DirtyFlag = InactivePartyDirtyFlag = true;

    public void Net_rs_char_list(rs_char_list answer)
    {
        if (!Fits(answer, answer.serialnos, [answer.tableindexs, answer.dragonstonelevels, answer.goldlevels, answer.promolevels, answer.soulstonecounts,
            answer.transcendencelevel, answer.awakeninglevels, .. answer.mountedrunes])) return;
        for (var i = 0; i < answer.serialnos.Count; i++)
        {
            Set(answer.serialnos[i], answer.tableindexs[i], new(
                answer.dragonstonelevels[i], answer.goldlevels[i], answer.promolevels[i], answer.soulstonecounts[i], answer.transcendencelevel[i],
                K75PAM.Instant.AwakeZero((int)answer.awakeninglevels[i]), [.. answer.mountedrunes.Select(place => K75PAM.Instant.AwakeZero(place[i]))]));
        }
        SortPartyList();
        CountPromotions();
    }

    public void Net_rs_knight_add(rs_char_add answer)
    {
        var known = dicSerialChar.GetValueOrDefault(answer.serialno);
        var isNew = answer.promolevel > 0 && known is null or { onlySoulStone: true };
        if (known != null) (known.soulStone, known.onlySoulStone) = (answer.soulstonecount, answer.promolevel < 1);
        else if (Set(answer.serialno, answer.tableindex, new(answer.dragonstonelevel, answer.goldlevel, answer.promolevel, answer.soulstonecount, 0, 0, [])) == null) return;
        SortPartyList();
        CountPromotions();
        TellSecretFiles();
        if (isNew) Welcome(answer.serialno);
    }

    void Welcome(long serial)
    {
        newCharacterList.Add(serial);
        knightWon.Call(this);
    }

    /// <summary>How far the server says that a character has come.</summary>
    readonly record struct Growth(int Upgrade, int Gold, int Promotion, int SoulStones, int Transcendence, int Awakening, IReadOnlyList<int> Runes);

    /// <summary>Makes the record of a character, or brings the one that is there up to date.</summary>
    K75CharacterData? Set(long serial, int tableIndex, Growth growth)
    {
        if (CCharacter_Manager.Instance.GetInfo(tableIndex) is not { } row)
        {
            Host.Current.Log.Warning($"The server lists a character {tableIndex}, which no table knows");
            return null;
        }
        K75CharacterData data;
        switch (row.Type)
        {
            case CharacterType.UNIT:
                row = K75CharacterUtil.GetForm(row, growth.Promotion, growth.Awakening);
                if (!dicSerialChar.TryGetValue(serial, out data!))
                {
                    dicSerialChar.Add(serial, data = new());
                    dicTableChar.TryAdd(row.Index, data);
                    allSerials.Add(serial);
                }
                break;
            case CharacterType.HERO:
                data = heroCharData;
                break;
            case CharacterType.GOD:
                if (dicSerialGod.TryGetValue(serial, out data!)) break;
                data = new();
                if (!dicAreaGod.TryAdd(row.Area, data)) return null; // a people has one god
                dicSerialGod.Add(serial, data);
                break;
            default:
                return null;
        }
        (data.serialId, data.upgradeLv, data.goldLv, data.uiPrevGoldLv) = (serial, growth.Upgrade, growth.Gold, growth.Gold);
        (data.promotionLv, data.awakeningLv, data.transcendLevel) = (Math.Max(1, growth.Promotion), growth.Awakening, growth.Transcendence);
        (data.soulStone, data.onlySoulStone) = (growth.SoulStones, growth.Promotion < 1);
        data.kinghtEquipedRune.SetEquipedRuneList(growth.Runes);
        if (row.Type == CharacterType.HERO) SetActiveGroupToHeroData();
        else data.SetForm(row);
        if (row.Type == CharacterType.GOD)
        {
            data.godLv = growth.Gold;
            RefreshGodLevelUpBonusData(data);
        }
        return data;
    }

    /// <summary>The hero looks different beside each god, and casts that god's skills.</summary>
    void SetActiveGroupToHeroData()
    {
        if (CCharacter_Manager.Instance.GetInfo(BS_BASE_CHARACTER.Hero(activeGod)) is { } row) heroCharData.SetForm(row);
        UpdateTotals();
    }
}
