using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>Somebody who has come every day, for pictures: what he has besides levels, about as the usual player of the bench has it by day 100.</summary>
/// <param name="Places">In his party.</param>
/// <param name="Promotion">Of his knights, from 1, as far as their grade has any.</param>
/// <param name="Grade">Of the equipment that he wears. His artifacts are a grade behind.</param>
/// <param name="ItemLevel">Of both, with the promotions that it takes.</param>
/// <param name="Rune">The rank of those that his knights wear.</param>
sealed record Veteran(int Places, int Promotion, int Grade, int ItemLevel, int Rune)
{
    public static readonly Veteran Usual = new(Places: 10, Promotion: 5, Grade: 6, ItemLevel: 40, Rune: 4);

    /// <summary>Makes him the player, as a server does at a login.</summary>
    public void Fill(Levels levels)
    {
        SampleParty.Fill(levels.Stage, levels.Gold);
        Tell(10_000, levels.Medals, levels.Gold);
        foreach (var god in (int[])[11_000, 12_000, 13_000, 14_000]) Tell(god, 0, levels.God);
        foreach (var knight in levels.Knights) Tell(knight, levels.Medals, levels.Gold);
        Characters.Net_rs_knight_party(Party(KnightPartyType.General, levels.Knights));
        Echoes.Net_rs_knight_party(Party(KnightPartyType.Soul, levels.Knights));
        Journey.SetHeroLevel(levels.Hero);
        var (equipment, artifacts) = (Models.mlEquipmentInventory, Models.mlArtifactInventory);
        equipment.SetMyInventoryData(Own(new rs_equipment_list(), K75TableUtil.Instant.dicAllEquipment.Values.Where(item => item.Grade <= Grade)));
        equipment.SetMyEquipmentData(new() { serialnos = [.. equipment.dicIndexMyEquipment.Values.TakeLast(6).Select(item => item.SerialID)] });
        artifacts.SetMyInventoryData(Own(new rs_artifact_list(), K75TableUtil.Instant.dicAllArtifact.Values.Where(item => item.Grade < Grade)));
        artifacts.SetMyArtifactData(new() { serialnos = [.. artifacts.dicIndexMyArtifact.Values.TakeLast(5).Select(item => item.SerialID)] });
    }

    /// <summary>The best of some knights, as many as go together.</summary>
    rs_knight_party Party(KnightPartyType type, IEnumerable<int> knights) =>
        new() { partytype = (sbyte)type, partymembercount = (sbyte)Places, serialno = [.. knights.Take(Places).Select(SerialOf)] };

    void Tell(int row, int medals, int gold)
    {
        var info = CCharacter_Manager.Instance.GetInfo(row)!;
        var isKnight = info.Type == CharacterType.UNIT;
        Characters.Net_rs_char_list(new()
        {
            serialnos = [SerialOf(row)],
            tableindexs = [row],
            dragonstonelevels = [medals],
            goldlevels = [gold],
            promolevels = [(sbyte)(isKnight ? Math.Min(Promotion, HighestPromotion(info.Rank)) : Promotion)],
            soulstonecounts = [0],
            transcendencelevel = [0],
            awakeninglevels = [0],
            mountedrunes = [.. CRuneInfo_Manager.Instance.GetInfoList().Where(rune => rune.Rank == Rune).Select(rune => new List<int> { isKnight ? rune.Index : 0 })],
        });
    }

    static int HighestPromotion(int grade) => grade switch { >= 5 => 6, 4 => 5, _ => 1 };

    /// <summary>Whom the sample party has already keeps his number.</summary>
    static long SerialOf(int row) => Characters.FindHoldCharacter(row)?.serialId
        ?? Characters.dicAreaGod.Values.FirstOrDefault(god => god.tableIndex == row)?.serialId
        ?? (CCharacter_Manager.Instance.GetInfo(row)!.Type == CharacterType.HERO ? Characters.heroCharData.serialId : row);

    /// <summary>One of each.</summary>
    T Own<T>(T list, IEnumerable<UpgradableItem> items) where T : rs_item_list
    {
        foreach (var item in items)
        {
            var promotion = Math.Min(item.MaxRarity, 1 + item.PromotionMaxLevel.Count(cap => cap < ItemLevel));
            list.serialnos.Add(item.TableIndex);
            list.tableindexs.Add(item.TableIndex);
            list.levels.Add((short)Math.Min(ItemLevel, item.PromotionMaxLevel[promotion - 1]));
            list.raretypes.Add((sbyte)promotion);
            list.counts.Add(1);
        }
        return list;
    }
}

/// <summary>How far somebody has come, and the rows of his knights, the best first.</summary>
/// <param name="Medals">The levels of his knights that medals have paid.</param>
/// <param name="Gold">Those of this life.</param>
sealed record Levels(int Stage, int Hero, int God, int Medals, int Gold, IReadOnlyList<int> Knights);
