namespace Hourgate.Game;

/// <summary>One character, the player's or another: its rows of the tables and how far it has come.</summary>
public sealed class K75CharacterData
{
    public long serialId; // the server's number of an owned character
    public int tableIndex;

    public int upgradeLv; // paid in medals
    public int goldLv;
    public int uiPrevGoldLv; // what the knight's screen last showed
    public int promotionLv; // 1 before the first promotion
    public int awakeningLv;
    public int transcendLevel; // the gold levels that transcendences have counted, in hundreds
    public int godLv;
    public int soulStone;
    public bool onlySoulStone; // the player has stones of the knight, not the knight
    public readonly KinghtEquipedRune kinghtEquipedRune = new();

    // What a god's level adds, as percentages or seconds.
    public float artifactObtainAmountPercent;
    public double godHpAndDamageIncreaseRate; // not used; the label of this name in the god's window shows the next field
    public int godAreaKightHpAndDamageIncreaseRate; // for the knights of its people
    public float godSkillCooltimeReduce;
    public float destroyGodTime; // more of it in the tower

    // What the tables say of it.
    public int grade; // stars
    public CharacterArea godArea;
    public CharacterType characterType;
    public BS_BASE_CHARACTER? table;
    public BS_BASE_CHARACTER_SKILL? tableSkill;
    public BS_BASE_CHARACTER_PASSIVE_SKILL? tablePassive;
    public BS_BASE_PROMOTION_INFO? tablePromotion; // none for awakened forms
    public readonly BS_BASE_SPECIAL_SKILL?[] tableSpecialSkill = new BS_BASE_SPECIAL_SKILL?[BS_BASE_CHARACTER.SpecialSkillCount];
    public readonly Queue<BS_BASE_SPECIAL_SKILL> tableExSpecialSkill = new(); // extra skills that wait for their turn
    public readonly CharacterExSpecialSKill charExSpecialSKill = new(); // the one that it casts
    public BS_BASE_CHARACTER? promoCharTable; // the promoted form
    public BS_BASE_CHARACTER? awakeCharTable; // the awakened form

    /// <summary>The skill that promotions have given a knight of the party.</summary>
    public PromotionSkill? promotionSkill;

    public BS_BASE_AWAKENING_INFO? tableAwakening => CAwakeningInfo_Manager.Instance.GetInfo(tableIndex);

    public readonly K75CharacterStat mainStat = new();

    public float scale; // of a dungeon's boss
    public int look; // monsters may have two figures, and each is one of them

    /// <summary>The character looks different now: whoever shows it has to take its figure anew.</summary>
    public bool needResetResource;

    /// <summary>Whether the knight's screen points at its promotion, which the player can pay; see <see cref="K75ModelManager.CheckPromoGuide"/>.</summary>
    public bool needPromoGuide;

    /// <summary>Whether the knight's screen points at its upgrade, for which the player has the medals; see <see cref="K75CharacterUtil.AdviseStoneLevelUps"/>.</summary>
    public bool needUpgradeGuide;

    /// <summary>Whether it has been raised with gold since the last lost stage, so that a newcomer needs no hand for it; see <see cref="K75CharacterUtil.IsGoldLevelUpAdvised"/>.</summary>
    public bool isTrained;

    /// <summary>Whether there are awakenings for it at all.</summary>
    public bool CanEverAwaken => awakeCharTable != null || tableAwakening != null;

    // Folder and name of its figure, and the folder of its effects.
    public string imagePath => PathOf(table?.CharImagePath);
    public string prefabName => K75CharacterUtil.NameAt(table?.ImageName, look);
    public string effectImagePath => PathOf(table?.EffectImagePath);

    /// <summary>The last promotion comes before the first awakening.</summary>
    public bool IsAwakeAble => promotionLv > 5;

    /// <summary>The chance to skip stages after a won one, in percent, and how many; 0 for knights that don't.</summary>
    public (float Percent, float Stages) StageJump => FindPromoSysEffect(SysEffectType.STAGE_JUMP, out var percent, out var stages) ? (percent, stages) : default;

    /// <summary>The promotions that the knight has been through: an awakened one keeps what they have given.</summary>
    public BS_BASE_PROMOTION_INFO? Promotions => tablePromotion ?? CPromotionInfo_Manager.Instance.GetInfo(table?.Transformer ?? 0);

    /// <summary>Whether the knight's promotion grants an effect, with its chance and its value.</summary>
    public bool FindPromoSysEffect(SysEffectType sysType, out float percent, out float value)
    {
        (percent, value) = (0, 0);
        return Promotions?.ContainSysEffect((int)sysType, promotionLv, out percent, out value) == true;
    }

    /// <summary>Takes one of its forms, with all that the tables say of that one.</summary>
    public void SetForm(BS_BASE_CHARACTER row)
    {
        needResetResource |= table != null && table != row;
        (table, tableIndex, grade, godArea, characterType) = (row, row.Index, row.Rank, row.Area, row.Type);
        tableSkill = CCharacterSkill_Manager.Instance.GetInfo(row.Index);
        tablePassive = CCharacterPassiveSkill_Manager.Instance.GetInfo(row.Index);
        tablePromotion = CPromotionInfo_Manager.Instance.GetInfo(row.Index);
        for (var i = 0; i < row.SpecialSkills.Length; i++) tableSpecialSkill[i] = row.SpecialSkills[i] == 0 ? null : CSpecialSkill_Manager.Instance.GetInfo(row.SpecialSkills[i]);
        promoCharTable = CCharacter_Manager.Instance.GetInfo(row.Transformer);
        awakeCharTable = CCharacter_Manager.Instance.GetInfo(row.AwTransformer != 0 ? row.AwTransformer : promoCharTable?.AwTransformer ?? 0);

        mainStat.totalDamage = new(row.Damage);
        mainStat.totalHp = new(row.HP);
        mainStat.SetTotalAttackSpeed(row.AttackSpeed, 0);
        mainStat.SetTotalMoveSpeed(row.MovingSpeed, 0);
        mainStat.SetTotalCriticalRatio(row.CriticalPercentage, 0);
        mainStat.SetTotalCriticalDamage(row.CriticalPower, 0);
        mainStat.SetTotalPhysicalDef(row.PhysicalDefense, 0);
        mainStat.SetTotalMagicalDef(row.MagicalDefense, 0);
        mainStat.SetTotalDecreaseDamage(row.DamageReduction, 0);
        mainStat.SetTotalAvoidRatio(row.AvoidPercentage, 0);
    }

    /// <summary>Lets the present extra skill run, and brings the next one up when its time is over.</summary>
    public void UpdateExtraSkill(float elapsed)
    {
        var cast = charExSpecialSKill;
        cast.aSysCoolTime = Math.Max(0, cast.aSysCoolTime - elapsed);
        if (cast.aSysCoolTime > 0 || !cast.aSysCoolTimeFlag) return;
        tableExSpecialSkill.TryDequeue(out _);
        cast.Clear();
    }

    /// <summary>Takes all extra skills away, also the one that it casts.</summary>
    public void ClearExtraSkills()
    {
        tableExSpecialSkill.Clear();
        charExSpecialSKill.Clear();
    }

    static string PathOf(int? folder) => CImagePath_Manager.Instance.GetInfo(folder ?? 0)?.Path ?? "";
}

/// <summary>The extra skill that a character casts.</summary>
public sealed class CharacterExSpecialSKill
{
    public bool aSysCoolTimeFlag; // whether there is one: no other begins meanwhile
    public float aSysCoolTime; // seconds that it lasts
    public bool prioritySpawn; // it brings its caster back before others, and goes on with it then

    public void Clear() => (aSysCoolTimeFlag, aSysCoolTime, prioritySpawn) = (false, 0, false);
}
