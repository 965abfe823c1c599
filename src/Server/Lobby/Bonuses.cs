/*
 * Works out the multipliers for rebirth medals and cores and the time between payouts of the
 * estates. SumUp gathers one kind of effect from the party, the equipment, the artifacts and the
 * secret files; medals have bonuses for runes and knights besides. Nothing is kept between calls,
 * so each reading follows the account as it stands and goes through all of the sources again.
 */
using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>What everything that the player has does for the pay of a rebirth and the estates: the same that his client shows.</summary>
sealed class Bonuses : Answers
{
    internal double Medals =>
        K75Formula.MedalMultiplier(Account.HeroLevel, SumUp(SysEffectType.INCREASE_REBIRTH_MEDAL_AMOUNT), Account.Premium(Products.Medals, Server.Now), Runes(), Knights());
    internal double Cores =>
        K75Formula.CoreMultiplier(Account.HeroLevel, SumUp(SysEffectType.INCREASE_REBIRTH_CORE_AMOUNT), Account.Premium(Products.Cores, Server.Now));

    /// <summary>Seconds between two payouts of the estates.</summary>
    internal double EstatePeriod => K75PAM.Instant.CityGoldRefreshTime / SumUp(SysEffectType.DECREASE_PART_TIME).GetFinalRatioValue(SysEffectType.DECREASE_PART_TIME);

    /// <summary>Lasting bonuses of a kind that concerns the whole account, and is therefore for all.</summary>
    K75SysEffect SumUp(SysEffectType type)
    {
        var party = new K75SysEffectPassive(K75SysEffectFinalType.Story);
        party.SumUp(Account.Party.Select(one => one.Data));
        var (equipment, artifacts, files) = (new K75SysEffect(), new K75SysEffect(), new K75SysEffect());
        AddItems(equipment, Account.Equipment, K75TableUtil.Instant.AllEquipmentToMyEquipment);
        AddItems(artifacts, Account.Artifacts, K75TableUtil.Instant.AllArtifactToMyArtifact);
        AddFiles(files);
        var total = new K75SysEffect();
        // Each source is summed by itself first and joined to the total only here, and only with
        // what is aimed at ALL.
        foreach (var source in new[] { party.Shared, equipment, artifacts, files }) total.MultiplyOrAddToFinalValue(type, source.GetValue(type, SysEffectTargetType.ALL));
        return total;
    }

    static void AddItems(K75SysEffect sum, Inventory mine, Func<int, UpgradableItem?> make)
    {
        // A worn item is in both lists, since it is owned as well.
        var (owned, worn) = (new List<UpgradableItem>(), new List<UpgradableItem>());
        foreach (var held in mine.Items)
        {
            // Rows for which nothing can be made are passed over. Level and rarity are set before
            // the effects are added, as a new item doesn't have those of the held one.
            if (make(held.Row) is not { } item) continue;
            (item.Level, item.Rarity) = (held.Level, held.Rarity);
            owned.Add(item);
            if (held.IsWornIn(mine.Loadout)) worn.Add(item);
        }
        K75Formula.AddItemEffects(sum, owned, worn);
    }

    void AddFiles(K75SysEffect sum)
    {
        var (files, knights) = (Visitor.Subject<SecretFileAnswers>(), Visitor.Subject<KnightAnswers>());
        // Targets end at the first row that isn't above 0: 101, 102, 0, 0 means two knights. An
        // open file needs a record for each of them, or reading the promotion throws.
        foreach (var file in CSecretFile_Set_Manager.Instance.GetInfoList().Where(files.IsOpen))
            K75SecretFileModel.AddEffects(sum, file, files.LevelOf(file.Index), [.. file.Target_Index.TakeWhile(row => row > 0).Select(row => knights.FindRow(row)!.Promotion)]);
    }

    double Runes()
    {
        // Mounted runes are counted by row and added to those in store: 2 in store and 1 mounted
        // make 3.
        var worn = Account.Characters.SelectMany(one => one.Runes).CountBy(row => row).ToDictionary();
        return K75KnightRuneModel.GetMedalBonus(Account.Runes.Select(rune => (rune.Info.Rank, rune.Count + worn.GetValueOrDefault(rune.Row))));
    }

    int Knights()
    {
        // Only knights who were won count. Two myths with awakenings of 3 and 1 give the formula 2
        // and 4.
        var owned = Account.Characters.Where(one => one.Promotion > 0 && one.Info.Type == CharacterType.UNIT).Select(one => one.Data).ToList();
        return K75Formula.MedalPercentOfKnights(owned.Count(K75CharacterUtil.IsMyth), owned.Sum(knight => knight.awakeningLv));
    }
}
