using Hourgate.Engine;

namespace Hourgate.Game;

// Extra skills. Whoever uses his own on the road fills a gauge, and each time it is full those who have one get a turn.
public sealed partial class K75GameModel
{
    const string ExSkillPointKey = "ExSkillPoint";

    public readonly Handlers EventExSkillPointMax = new(), EventExSkillPoint = new();

    public int GetExSkillPoint() => Host.Current.Preferences.Get(ExSkillPointKey, 0);

    public void SetExSkillPointAdd(int addPoint)
    {
        if (addPoint <= 0) return;
        var points = GetExSkillPoint() + addPoint;
        if (points >= K75PAM.Instant.ExSkillPointMax)
        {
            points -= K75PAM.Instant.ExSkillPointMax;
            QueueExtraSkills();
            EventExSkillPointMax.Call(this);
        }
        Host.Current.Preferences.Set(ExSkillPointKey, points);
        EventExSkillPoint.Call(this);
    }

    /// <summary>The hero casts for his god. Most knights follow only the god of their own people.</summary>
    static void QueueExtraSkills()
    {
        if (Characters.GodCharData?.table is { ExSpecialSkillActiveType: ExSkillCharacterGroupType.SAME_GROUP } god) Queue(Characters.heroCharData, god);
        foreach (var knight in Characters.Known(Characters.ActiveParty))
            if (knight.table is { } row && (row.ExSpecialSkillActiveType == ExSkillCharacterGroupType.NO_GROUP
                || row.ExSpecialSkillActiveType == ExSkillCharacterGroupType.SAME_GROUP && row.Area == Characters.activeGod)) Queue(knight, row);

        static void Queue(K75CharacterData caster, BS_BASE_CHARACTER owner)
        {
            if (CSpecialSkill_Manager.Instance.GetInfo(owner.ExSpecialSkillIndex) is { } skill) caster.tableExSpecialSkill.Enqueue(skill);
        }
    }

    static void UpdateExtraSkills(float elapsed)
    {
        Characters.heroCharData.UpdateExtraSkill(elapsed);
        // PERF: no enumerator of Known in each frame.
        foreach (var serial in Characters.ActiveParty) Characters.FindCharacterFromSerialId(serial)?.UpdateExtraSkill(elapsed);
    }
}
