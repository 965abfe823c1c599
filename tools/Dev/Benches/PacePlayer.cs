using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>
/// Five knights, a purse and a plan: buy what pays back soonest, train the knights when a stage drags on, be reborn when
/// nothing moves any more. Fights are sums of who needs how long to beat whom, in line with real ones. Items, summons and
/// films are left out.
/// </summary>
sealed class PacePlayer
{
    const double Minute = 60, Hour = 60 * Minute;

    /// <summary>What a rebirth takes with its popups and curtains, for somebody who doesn't read them any more.</summary>
    const double RebirthTime = 10;

    /// <summary>One of each kind that a beginner has: Rowan, Tansy, Kaldr, Hazel and Wren.</summary>
    HashSet<int> knights = [1001, 1023, 1060, 1049, 1046];

    readonly IReadOnlyList<BS_BASE_CITY_GOLD_STATUS> estates = CCityGoldStatus_Manager.Instance.GetInfoList();
    readonly GodLvUpData_Info god = CGodLvUpData_Manager.Instance.GetInfo(1)!;

    // What stays.
    int heroLevel = 1, godLevel = 1, upgrades, repeats, days;
    double medals, cores, earned;

    // What a rebirth takes. Levels of knights are counted for all five together, as the upgrades are.
    int[] levels;
    int training, first, highest;
    double gold, income, began, lastProgress, nextSafe, lastPurchase;
    bool isTired; // a new stage takes him longer than is fun
    (double Attack, double Health) party;

    public double Seconds { get; private set; }
    public int Stage { get; private set; }
    public int Best { get; private set; }
    public int Rebirths { get; private set; }
    public int Purchases { get; private set; }
    public double LongestWait { get; private set; }

    /// <summary>To which the gold of this life has trained each of the five.</summary>
    public int Level => 1 + training / 5;

    public Levels Levels =>
        new(Best, heroLevel, godLevel, upgrades / 5, Level, [.. knights.OrderByDescending(key => CCharacter_Manager.Instance.GetInfo(key)!.Rank)]);

    public PacePlayer()
    {
        levels = new int[estates.Count];
        Begin();
    }

    /// <summary>Plays until the next rebirth, unless a time or a stage comes first.</summary>
    public void Live(double until = double.MaxValue, int toStage = int.MaxValue)
    {
        while (Seconds < until && Stage < toStage)
        {
            Fight();
            if (Stage >= toStage) return;
            var next = CRebirthData_Manager.Instance.GetInfo(highest)!.LevelWhenRebirth;
            // The game points out the first rebirth as soon as it is worth a level; later ones are up to the player.
            if (next > 1 && highest > first && (heroLevel == 1 || isTired))
            {
                BeReborn();
                return;
            }
        }
    }

    /// <summary>
    /// Plays on another day, an hour as most do: the life that the last evening has begun, and in which the party has gone on by
    /// itself. Answers the part of the hour that went by on stages which half of his strength would have won, too.
    /// </summary>
    public double SpendDay()
    {
        days++;
        if (highest > first) BeReborn();
        Stage = highest = Math.Max(Stage, K75Formula.MaxStageAway(heroLevel));
        gold += income * 23 * Hour / K75PAM.Instant.CityGoldRefreshTime;
        return FightFor(Hour);
    }

    /// <summary>Stays that evening for a whole life more, of another hour. Answers the same.</summary>
    public double Stay()
    {
        if (highest > first) BeReborn();
        return FightFor(Hour);
    }

    /// <summary>The medals that a second brings if his lives end after so many minutes from now on, or with the next win.</summary>
    public double Pay(double minutes)
    {
        var other = (PacePlayer)MemberwiseClone();
        (other.knights, other.levels, other.earned) = ([.. knights], [.. levels], 0);
        do
        {
            other.FightFor(minutes * Minute);
            while (other.highest == other.first) other.Fight();
            other.BeReborn();
        }
        while (other.Seconds < Seconds + 3 * Hour);
        return other.earned / (other.Seconds - Seconds);
    }

    /// <summary>Answers the part of a time that goes by on stages which half of his strength would have won, too.</summary>
    double FightFor(double seconds)
    {
        var (end, idle) = (Seconds + seconds, 0.0);
        while (Seconds < end)
        {
            var (start, isSafe) = (Seconds, Foresee(CStageInfo_Manager.Instance.GetInfo(Stage)!, strength: 0.5).Won);
            Fight();
            if (isSafe) idle += Seconds - start;
        }
        return idle / seconds;
    }

    void Begin()
    {
        // The estates but for the last two open again at once, and what they cost comes with them.
        var kept = Math.Max(1, levels.Count(level => level > 0) - K75PAM.Instant.RebirthPreserverGoldLevel);
        for (var i = 0; i < levels.Length; i++) levels[i] = i < kept ? 1 : 0;
        (gold, training, began) = (0, 0, Seconds);
        // He buys a level a day of what lets lives begin later: it takes two fifths of his diamonds, and no other spares him so much.
        Stage = first = highest = K75Formula.RebirthStartStage(heroLevel, highest, bonus: Math.Min(days, CShop_Manager.Instance.GetInfo(Products.RebirthStage)!.MaxLevel));
        (lastProgress, nextSafe) = (Seconds, Seconds + 60 * K75PAM.Instant.CityGoldSafeBoxRefreshTime);

        var best = knights.Select(key => Strength(CCharacter_Manager.Instance.GetInfo(key)!)).OrderByDescending(one => one.Attack * one.Health).Take(5).ToArray();
        var bonus = (1 + GeneralUtils.BonusKnightStatByHeroLevel(heroLevel) / 100) * (1 + god.BuffPercentAtLevel(godLevel) / 100.0);
        party = (bonus * best.Sum(one => one.Attack), bonus * best.Sum(one => one.Health));
        income = Income();
    }

    void BeReborn()
    {
        var row = CRebirthData_Manager.Instance.GetInfo(highest)!;
        var next = Math.Max(heroLevel, row.LevelWhenRebirth);
        repeats = K75Formula.NextRepeatBonus(repeats, heroLevel, next, highest);
        var pay = row.MedalAmount * (1 + (GeneralUtils.BonusMedalAmountByHeroLevel(heroLevel) + repeats) / 100);
        (medals, earned) = (medals + pay, earned + pay);
        cores += row.CoreAmount * (1 + GeneralUtils.BonusCoreAmountByHeroLevel(heroLevel) / 100);
        for (double price; (price = CCoreStatus_Manager.Instance.GetInfo(upgrades / 5 + 1)!.RequireCoreAmount) <= medals; upgrades++) medals -= price;
        // Three gods, one for each people.
        while (CGodCoreLvStatus_Manager.Instance.GetInfo(godLevel + 1) is { } step && 3 * step.RequireCoreAmount <= cores)
        {
            cores -= 3 * step.RequireCoreAmount;
            godLevel++;
        }
        heroLevel = next;
        Rebirths++;
        Seconds += RebirthTime;
        Begin();
    }

    void Fight()
    {
        var row = CStageInfo_Manager.Instance.GetInfo(Stage)!;
        var (time, won) = Foresee(row);
        var enemies = row.stageMonsterInfo.Sum(group => group.MonsterCount);
        var speed = K75PAM.Instant.MBDefaultSpeedWeight * (heroLevel >= K75PAM.Instant.HeroAuto2XLevel ? 2 : 1);
        var loot = (won ? enemies : enemies / 2) * (row.GoldAmountDropMin + row.GoldAmountDropMax) / 2.0;
        Earn(time / speed, loot, row, dragsOn: !won || time > 30);

        Stage = Math.Clamp(Stage + (won ? 1 : -K75PAM.Instant.MBFailDecStageCount), 1, K75PAM.Instant.MBMaxStageCount);
        isTired = Seconds - lastProgress > 40;
        if (Stage <= highest) return;
        (highest, lastProgress) = (Stage, Seconds);
        Best = Math.Max(Best, highest);
        if (row.RewardCharIndex > 0) knights.Add(row.RewardCharIndex); // by mail, which he opens before his next life
    }

    /// <summary>Seconds of battle until one side has lost its gate, and whether that is the enemy's.</summary>
    /// <param name="strength">The part of the party's that counts.</param>
    internal (double Time, bool Won) Foresee(BS_BASE_STAGE_INFO stage, double strength = 1)
    {
        var trained = strength * Math.Pow(K75Formula.LevelRatio, (training + upgrades) / 5.0);
        var (enemyAttack, enemyHealth) = Wave(stage);
        var (time, bears) = (enemyHealth / (party.Attack * trained), party.Health * trained / enemyAttack);
        // As measured in real battles: the curtain, the way and the gates take twelve seconds even of the strongest, and in
        // long battles the fallen return.
        return time < 14 * bears ? (12.5 + 0.55 * time + 0.006 * time * time, true) : (K75PAM.Instant.MBEnemyCharRespawnTime, false);
    }

    /// <summary>What all monsters of a stage deal out together, and bear.</summary>
    static (double Attack, double Health) Wave(BS_BASE_STAGE_INFO stage)
    {
        var (attack, health) = (0.0, 0.0);
        foreach (var group in stage.stageMonsterInfo)
        {
            if (CCharacter_Manager.Instance.GetInfo(group.MonsterIndex) is not { } monster) continue;
            var one = Strength(monster);
            var scale = group.MonsterCount * Math.Pow(K75Formula.LevelRatio, group.MonsterLvl - 1) / 100;
            attack += one.Attack * scale * group.MonsterDamageBuff;
            health += one.Health * scale * group.MonsterHPBuff;
        }
        return (attack, health);
    }

    /// <summary>Lets the time of a fight pass, and spends what it brings.</summary>
    void Earn(double time, double coins, BS_BASE_STAGE_INFO stage, bool dragsOn)
    {
        for (var left = time; left > 0; left -= 2)
        {
            var step = Math.Min(2, left);
            Seconds += step;
            gold += income * step / K75PAM.Instant.CityGoldRefreshTime;
            gold += coins * step / time * Math.Max(1, income / K75PAM.Instant.GoldDropDivideEarnAmountBy * stage.GoldDrop * (1 + Stage * 0.0002));
            if (Seconds > nextSafe)
            {
                nextSafe += 60 * K75PAM.Instant.CityGoldSafeBoxRefreshTime;
                gold += income * K75PAM.Instant.CityGoldSafeBoxBonusRatio;
            }
            while (Buy(dragsOn))
            {
                Purchases++;
                LongestWait = Math.Max(LongestWait, Seconds - lastPurchase);
                lastPurchase = Seconds;
            }
        }
    }

    bool Buy(bool dragsOn)
    {
        var (estate, price, wait) = (-1, 0.0, double.MaxValue);
        for (var i = 0; i < levels.Length && (i == 0 || levels[i - 1] > 0); i++)
        {
            if (levels[i] == K75PAM.Instant.CityMaxLevel) continue;
            var cost = K75Formula.GetCityGoldByLevelUpCount(estates[i].LvUpCost, 1, levels[i]).ToDouble() / (1 + GeneralUtils.BonusCityDecreaseAmountByHeroLevel(heroLevel) / 100);
            // Until it can be paid, and from then until it has paid for itself.
            var periods = Math.Max(0, cost - gold) / income + cost / (estates[i].GoldPer3Second.ToDouble() * GoldRate);
            var seconds = periods * K75PAM.Instant.CityGoldRefreshTime;
            if (seconds < wait) (estate, price, wait) = (i, cost, seconds);
        }
        var invests = wait < Patience(dragsOn ? 40 : 150);
        if (invests && price < gold) return Invest();
        var lesson = CKnightLvGoldStatus_Manager.Instance.GetInfo(training / 5 + 2)!.LvUpCost.ToDouble();
        // Who saves up for an estate still spares a little for the knights.
        if (lesson < (invests ? gold / 10 : gold))
        {
            gold -= lesson;
            training++;
            return true;
        }
        return dragsOn && wait < Patience(600) && price < gold && Invest();

        // The longer he has been at it, the farther he looks ahead.
        double Patience(double least) => Math.Max(least, (Seconds - began) / 5);

        bool Invest()
        {
            gold -= price;
            levels[estate]++;
            income = Income();
            return true;
        }
    }

    double GoldRate => 1 + K75Formula.GetGoldObtainByHeroLevelRatio(heroLevel) / 100;

    double Income() => GoldRate * estates.Select((estate, i) => estate.GoldPer3Second.ToDouble() * levels[i]).Sum();

    /// <summary>Damage a second, and the damage that it bears.</summary>
    static (double Attack, double Health) Strength(BS_BASE_CHARACTER one) =>
        (one.Damage * one.AttackSpeed * (1 + one.CriticalPercentage / 100 * (one.CriticalPower / 100 - 1)),
            one.HP / (1 - (one.PhysicalDefense + one.MagicalDefense) / 200) / (1 - one.AvoidPercentage / 100));
}
