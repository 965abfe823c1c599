using Hourgate.Game;

namespace Hourgate.Dev;

// The road: what its battles come to, and what he does with the gold.
sealed partial class PacePlayer
{
    readonly K75MonsterModel foes = new();

    /// <summary>Answers the part of a time that goes by on stages which half of his strength would have won, too.</summary>
    public double FightFor(double seconds)
    {
        var (end, idle) = (Seconds + seconds, 0.0);
        while (Seconds < end)
        {
            var (start, isSafe) = (Seconds, Foresee(strength: 0.5).Won);
            Fight();
            if (isSafe) idle += Seconds - start;
        }
        return idle / seconds;
    }

    /// <summary>Seconds of battle on the present stage until one side has lost its gate, and whether that is the enemy's.</summary>
    /// <param name="strength">The part of the party's that counts.</param>
    public (double Time, bool Won) Foresee(double strength = 1)
    {
        foes.AllocateStageIndex(Journey.PlayStage);
        var (party, enemies) = (Strength(Party), Strength(foes.DicSerialMonster.Values));
        var (time, bears) = (enemies.Health / (party.Attack * strength), party.Health * strength / enemies.Attack);
        // As measured in real battles: the curtain, the way and the gates take ten seconds even of the strongest, monsters who don't
        // fall at the first blow take up to 2.5 more, and in long battles the fallen return.
        return time < 14 * bears ? (10 + 2.5 * time / (time + 0.1) + 0.55 * time + 0.012 * time * time, true) : (K75PAM.Instant.MBEnemyCharRespawnTime, false);
    }

    /// <summary>Damage a second, and the damage that they bear.</summary>
    static (double Attack, double Health) Strength(IEnumerable<K75CharacterData> side)
    {
        var (attack, health) = (0.0, 0.0);
        foreach (var one in side)
        {
            var stat = one.mainStat;
            attack += stat.totalDamage.ToDouble() * stat.totalAttackSpeed * (1 + stat.totalCriticalRatio / 100 * (stat.totalCriticalDamage / 100 - 1));
            health += stat.totalHp.ToDouble() / (1 - (stat.totalPhysicalDef + stat.totalMagicalDef) / 200) / (1 - stat.totalAvoidRatio / 100);
        }
        return (attack, health);
    }

    void Fight()
    {
        var stage = CStageInfo_Manager.Instance.GetInfo(Journey.PlayStage)!;
        var (time, won) = Foresee();
        var seconds = time / Journey.GetFinalGameSpeedDefaultWeightValue();
        Transcend();
        Pass(seconds, dragsOn: !won || time > 30);
        if (won) Win(stage); else Journey.DecPlayStage(K75PAM.Instant.MBFailDecStageCount);
        isTired = Seconds - lastProgress > 40;
        if (Journey.PlayStage <= best) return;
        (best, lastProgress) = (Journey.PlayStage, Seconds);
        Farthest = Math.Max(Farthest, best);
    }

    /// <summary>All monsters fall, and each for some coins. Some knights lead past stages, or make haste.</summary>
    void Win(BS_BASE_STAGE_INFO stage)
    {
        var coin = K75CharacterDeathDropEffect.GoldOfCoin(stage);
        Money.EarnGold((coin < 1 ? BigDecimal.ONE : coin) * (stage.stageMonsterInfo.Sum(group => group.MonsterCount) * (stage.GoldAmountDropMin + stage.GoldAmountDropMax) / 2.0), characterUpdateCheck: true);
        var leap = (int)Party.Select(static knight => knight.StageJump).FirstOrDefault(jump => jump.Percent > 0 && Comes(jump.Percent)).Stages;
        if (stage.Index % K75GameModel.StretchLength + leap >= K75GameModel.StretchLength) leap = 0;
        if (leap > 0) Money.EarnGold(K75CharacterDeathDropEffect.GoldOfSkipped(stage, leap), characterUpdateCheck: true);
        Journey.IncPlayStage(1 + leap);
        if (Characters.KnightSysSpeed5xEffectInfo is not { IsContainSysSpeedEffectKnight: true } speed || !Comes(speed.ProbabilityValue)) return;
        if (speed.IsAwakening) Journey.ProcGameSpeed6X(); else Journey.ProcGameSpeed5X();
    }

    bool Comes(float percent) => chance.NextDouble() * 100 < percent;

    /// <summary>Lets time pass, in one frame for each payout of the estates, and spends what it brings.</summary>
    void Pass(double seconds, bool dragsOn = false)
    {
        for (var end = Seconds + seconds; Seconds < end;)
        {
            Step((float)Math.Min(end - Seconds + 0.001, Math.Max(0.001, K75CityGoldUtil.GetCityGoldRefreshTime() - sincePayout + 0.001)));
            while (Buy(dragsOn))
            {
                Purchases++;
                LongestWait = Math.Max(LongestWait, Seconds - lastPurchase);
                lastPurchase = Seconds;
            }
        }
    }

    /// <summary>Buys what pays back soonest, or trains the knights when a stage drags on.</summary>
    bool Buy(bool dragsOn)
    {
        if (Estates.SafeBoxData.safeBoxCount > 0) Ask(() => Session.On_rq_city_safebox_use(Estates.SafeBoxData.safeBoxCount, Estates.totalincGold.ToDoubleNoScale()));
        var (estate, wait, gold, income) = ((K75CityGoldData?)null, double.MaxValue, Money.GetGold().ToDouble(), Estates.totalincGold.ToDouble());
        foreach (var one in Estates.Cities)
        {
            if (K75CityGoldUtil.isLock(one)) break;
            if (one.upgradeLv >= K75PAM.Instant.CityMaxLevel) continue;
            var price = K75CityGoldUtil.GetGoldByLevelUpCount(one, 1).ToDouble();
            // Until it can be paid, and from then until it has paid for itself.
            var seconds = (Math.Max(0, price - gold) / income + price / one.goldPerSec3.ToDouble()) * K75CityGoldUtil.GetCityGoldRefreshTime();
            if (seconds < wait) (estate, wait) = (one, seconds);
        }
        var invests = wait < Patience(dragsOn ? 40 : 150);
        if (invests && estate != null && K75CityGoldUtil.isPossibleLevelUp(estate, 1)) return Raise(estate);
        // Who saves up for an estate still spares a little for the knights.
        var pupil = Party.Where(static knight => knight.goldLv < K75CharacterUtil.GetMaxGoldLevel(knight)).MinBy(static knight => knight.goldLv);
        if (pupil != null && Steps(count => K75CharacterUtil.GetGoldByLevelUpCount(pupil, count), invests ? gold / 10 : gold) is > 0 and var lessons)
        {
            var level = pupil.goldLv;
            Ask(() => K75CharacterUtil.Net_Rq_CharacterGold_Level_Up(pupil, lessons));
            return pupil.goldLv != level;
        }
        return dragsOn && wait < Patience(600) && estate != null && K75CityGoldUtil.isPossibleLevelUp(estate, 1) && Raise(estate);

        // The longer he has been at it, the farther he looks ahead.
        double Patience(double least) => Math.Max(least, (Seconds - lifeBegan) / 5);

        bool Raise(K75CityGoldData one)
        {
            var level = one.upgradeLv;
            Ask(() => K75CityGoldUtil.Net_Rq_City_Level_Up(one, level == 0 ? 1 : Math.Min(K75PAM.Instant.CityMaxLevel - level, Steps(count => K75CityGoldUtil.GetGoldByLevelUpCount(one, count), gold))));
            return one.upgradeLv != level;
        }
    }

    /// <summary>How many levels he buys at once: more where they are cheap.</summary>
    static int Steps(Func<int, BigDecimal> price, double gold)
    {
        foreach (var count in (ReadOnlySpan<int>)[100, 10])
            if (price(count).ToDouble() is > 0 and var cost && cost < gold / 5) return count;
        return price(1).ToDouble() is > 0 and var one && one < gold ? 1 : 0;
    }

    void Transcend()
    {
        foreach (var knight in Party.ToList())
            if (K75CharacterUtil.IsNeedTranscendence(knight, out _)) Ask(() => K75CharacterUtil.Net_rq_Kight_transcendence(knight));
    }
}
