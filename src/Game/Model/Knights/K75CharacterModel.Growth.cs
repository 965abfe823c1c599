namespace Hourgate.Game;

// What the server says to the player's wishes for a knight, a god or the hero.
public sealed partial class K75CharacterModel
{
    public enum UpdateType { NONE = -1, GOLD, UPGRADE, PROMO, FORECE }

    /// <summary>Who has grown last, and by what.</summary>
    public long updateCharSerialID { get; private set; }
    public UpdateType updateType { get; private set; } = UpdateType.NONE;

    /// <summary>What bonuses divide the price of gold levels by.</summary>
    public float goldLevelUpCostRatio =>
        K75SysEffectManager.Instant.AccountTotal.GetFinalRatioValue(SysEffectType.DECREASE_KNIGHT_LEVELUP_COST) is > 0 and var ratio ? (float)ratio : 1;

    // What the promotions and awakenings of all knights together are worth.
    public int mythGradeKnightCount; // knights with every promotion
    public int awakeLevelTotal;
    public int knightCountByPromoAndAwakeLevel; // of grade 4 or more, promoted at least once
    public int knightGoldLevelMaxBonusByPromoAndAwakeLevel;

    /// <summary>What the player's best knights add to the medals of a rebirth.</summary>
    public int GetMyGradeMedalTotalPercent() => K75Formula.MedalPercentOfKnights(mythGradeKnightCount, awakeLevelTotal);

    /// <summary>Gold levels and transcendences last for one life.</summary>
    public void ResetKinghtByRebirth()
    {
        foreach (var knight in dicSerialChar.Values) (knight.goldLv, knight.uiPrevGoldLv, knight.transcendLevel) = (1, 1, 0);
        activePartyTranscendLevel = 0;
        UpdateTotals();
    }

    public void Net_rs_knight_levelup_gold(rs_knight_levelup_gold answer)
    {
        if (IsShort(answer.result)) QueueToast("100");
        if (answer.result != 0 || FindCharacterFromSerialId(answer.serialno) is not { } knight) return;
        Money.AddGold(BigDecimal.FromDoubleNoScale(-answer.decgold));
        var before = knight.goldLv;
        knight.goldLv = answer.goldlevel;
        (updateCharSerialID, updateType) = (knight.serialId, UpdateType.GOLD);
        UpdateStats(knight);
        // PERF: levels are bought several times a second, and few of them change what a skill is worth.
        if (knight.tablePassive?.passiveSkillInfo.Any(skill => StepAt(before, skill) != StepAt(knight.goldLv, skill)) == true) UpdateTotals();
        else DirtyFlag = true; // gods go by the highest level

        int StepAt(int level, PassiveSkillInfo skill) => skill.GetCurrentLevel(level, knight.awakeningLv);
    }

    public void Net_rs_char_levelup_dragonstone(rs_char_levelup_dragonstone answer)
    {
        if (IsShort(answer.result)) QueueToast("102");
        if (answer.result != 0) return;
        Money.SetValue(CurrencyType.PT_STONE_MEDAL, answer.dragonstone, permitSetGold: false);
        if (K75CharacterUtil.GetCharacterData(answer.serialno) is not { } character) return;
        character.upgradeLv = answer.dragonstonelevel;
        Grown(character, UpdateType.UPGRADE);
        SortPartyList();
    }

    public void Net_rs_god_levelup_core(rs_god_levelup_core answer)
    {
        if (IsShort(answer.result)) QueueToast("103");
        if (answer.result != 0) return;
        Money.SetValue(CurrencyType.PT_STONE_CORE, answer.havecore, permitSetGold: false);
        if (FindGodFromSerialId(answer.serialno) is not { } god) return;
        god.godLv = answer.corelevel;
        RefreshGodLevelUpBonusData(god);
        Grown(god, UpdateType.FORECE);
    }

    public void Net_rs_knight_reset(rs_knight_reset answer)
    {
        if (!Succeeds(answer.result)) return;
        if (answer.haveamount.Count > 0) Money.SetValue(CurrencyType.PT_STONE_MEDAL, answer.haveamount[0], permitSetGold: false);
        if (FindCharacterFromSerialId(answer.serialno) is not { } knight) return;
        knight.upgradeLv = answer.dragonstonelevel;
        Changed(knight);
        SortPartyList();
    }

    public void Net_rs_knight_soulstone2knight(rs_knight_soulstone2knight answer)
    {
        if (!PacketResults.Succeeds(answer.result) || FindCharacterFromSerialId(answer.serialno) is not { } knight) return;
        // While he isn't the player's yet: the popup greets a new knight in other words.
        if (AGSceneManager.Instant.CurrScene == SceneType.LobbyScene && !TutorialManagerEx.IsTutorialActive)
            Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP)?.SetData(MailType.MSGTYPE_CHARACTER, knight.tableIndex, 1);
        (knight.onlySoulStone, knight.soulStone) = (false, answer.soulstonecount);
        SortPartyList();
        CountPromotions();
        TellSecretFiles();
        update_KnightScroll.Call(this, answer.serialno);
        Welcome(answer.serialno);
    }

    public void Net_rs_knight_Promo_Upgrade(rs_knight_promo_gradeup answer)
    {
        if (!Succeeds(answer.result) || FindCharacterFromSerialId(answer.serialno) is not { } knight) return;
        knight.promotionLv = answer.promolevel;
        // Never back to an earlier form.
        SetForm(knight, Math.Max(knight.tableIndex, answer.transformertableindex));
        if (answer.promotype != 0) Money.AddValue(CurrencyType.PT_PROMO_SPECIALTICKET, -answer.ticketcount, characterUpdateCheck: true);
        else SetSoulStones(answer, answer.stuff_serialnos, answer.soulstonecounts);
        Grown(knight, UpdateType.PROMO);
        SortPartyList();
        CountPromotions();
        Models.mSecretFile.UpdateRecords();
        Models.mSecretFile.CheckNoticeBuff();
    }

    public void Net_rs_knight_Awaken_gradeup(rs_knight_awakening_gradeup answer)
    {
        if (!Succeeds(answer.result) || FindCharacterFromSerialId(answer.serialno) is not { } knight) return;
        knight.awakeningLv = answer.awakeninglevel;
        SetForm(knight, Math.Max(knight.tableIndex, answer.awtransformertableindex));
        if (answer.awakeningtype == 0) SetSoulStones(answer, answer.stuff_serialnos, answer.soulstonecounts);
        Changed(knight);
        SortPartyList();
        CountPromotions();
    }

    public void Net_rs_knight_transcendence(rs_knight_transcendence answer)
    {
        if (!Succeeds(answer.result) || FindCharacterFromSerialId(answer.serialno) is not { } knight) return;
        knight.transcendLevel = answer.transcendencelevel;
        Changed(knight);
    }

    public void Net_rs_rune_mount(rs_rune_mount answer)
    {
        if (answer.result != 0 || FindCharacterFromSerialId(answer.char_serialno) is not { } knight) return;
        knight.kinghtEquipedRune.SetEquipedRuneList(answer.rune_mountedtables);
        Changed(knight);
        Models.mlKnightRuneModel.RefreshRuneBonus();
    }

    /// <summary>As <see cref="PacketResults.Succeeds"/>, but the reason comes below what is shown already.</summary>
    static bool Succeeds(int result)
    {
        if (result != 0) PacketResults.QueueToast(result);
        return result == 0;
    }

    /// <summary>A new knight may complete one.</summary>
    static void TellSecretFiles()
    {
        Models.mSecretFile.UpdateRecords();
        Models.mSecretFile.CheckNoticeOpen();
    }

    void Grown(K75CharacterData character, UpdateType by)
    {
        (updateCharSerialID, updateType) = (character.serialId, by);
        Changed(character);
    }

    /// <summary>Whoever shows the answer finds the new values of the character itself. What it does for others follows in the late update.</summary>
    void Changed(K75CharacterData character)
    {
        UpdateStats(character);
        UpdateTotals();
    }

    static void SetForm(K75CharacterData knight, int tableIndex)
    {
        if (CCharacter_Manager.Instance.GetInfo(tableIndex) is { } row) knight.SetForm(row);
    }

    void SetSoulStones(XProtocol answer, List<long> serials, List<int> counts)
    {
        if (!Fits(answer, serials, counts)) return;
        foreach (var (serial, count) in serials.Zip(counts))
            if (FindCharacterFromSerialId(serial) is { } knight) knight.soulStone = count;
    }

    void CountPromotions()
    {
        var owned = dicSerialChar.Values.Where(knight => !knight.onlySoulStone).ToList();
        mythGradeKnightCount = owned.Count(K75CharacterUtil.IsMyth);
        awakeLevelTotal = owned.Sum(knight => knight.awakeningLv);
        knightCountByPromoAndAwakeLevel = owned.Count(knight => knight.grade > 3 && (knight.promotionLv > 1 || knight.awakeningLv > 0));
        knightGoldLevelMaxBonusByPromoAndAwakeLevel = K75CharacterUtil.GetPromotionLevelBonus(owned);
        Models.mlHeroDance.UpdateUnlockInfoForKnightPromoLevel(owned);
    }

    static void RefreshGodLevelUpBonusData(K75CharacterData god)
    {
        if (CGodLvUpData_Manager.Instance.GetInfo(1) is not { } row) return;
        var steps = god.godLv - 1;
        god.artifactObtainAmountPercent = row.ArtifactBuffPercent * steps;
        // In single precision, as the server counts.
        god.godHpAndDamageIncreaseRate = steps < 1 ? 0 : MathF.Pow(row.DefaultLvExp / 100f + 1, steps) * 100;
        god.godAreaKightHpAndDamageIncreaseRate = row.BuffPercentAtLevel(god.godLv);
        god.godSkillCooltimeReduce = -row.SkillCoolTimeReduce * steps;
        god.destroyGodTime = row.AddDGodCameoTime * steps / 100;
    }
}
