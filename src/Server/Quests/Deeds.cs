using Hourgate.Game;
using static Hourgate.Game.QuestContentsType;

namespace Hourgate.Server;

/// <summary>What the player has done and reached, as quests, missions and dances count it. Whoever serves a deed tells of it here.</summary>
sealed class Deeds : Answers
{
    /// <summary>The player has done something, so many times.</summary>
    internal void Count(QuestContentsType deed, int times = 1)
    {
        if (times < 1) return;
        Account.Deeds[deed] = Account.Deeds.GetValueOrDefault(deed) + times;
        var finished = Visitor.Subject<QuestAnswers>().CountToday(deed, times);
        Tell(deed);
        Count(DAILY_QUEST, finished);
    }

    /// <summary>Lets the client know of something that isn't counted but found out, and may have changed.</summary>
    internal void Tell(params ReadOnlySpan<QuestContentsType> changed)
    {
        foreach (var contents in changed)
        {
            Visitor.Subject<QuestAnswers>().Tell(contents);
            Visitor.Subject<MissionAnswers>().Tell(contents);
        }
    }

    /// <summary>How far the player has come.</summary>
    internal int Of(QuestContentsType contents) => contents switch
    {
        TOP_STAGE => Account.TopStage,
        HERO_LEVEL => Account.HeroLevel,
        TOWER_FLOOR => Account.TowerFloor,
        KNIGHTS => Knights.Count(),
        PROMOTIONS => Knights.Sum(one => one.Promotion - 1),
        AWAKENINGS => Knights.Sum(one => one.Awakening),
        PARTY => Account.RoadParties.Slots[Account.RoadParties.Active].Count,
        EQUIPMENT_WORN => Worn(Account.Equipment),
        ARTIFACTS_WORN => Worn(Account.Artifacts),
        GUILD => Server.Storage.PeekGuildOf(Account.UserId) == null ? 0 : 1,
        SECRET_FILES => CSecretFile_Set_Manager.Instance.GetInfoList().Count(Visitor.Subject<SecretFileAnswers>().IsOpen),
        _ => Account.Deeds.GetValueOrDefault(contents),
    };

    IEnumerable<HeldCharacter> Knights => Account.Characters.Where(one => one.Promotion > 0 && one.Info.Type == CharacterType.UNIT);

    static int Worn(Inventory items) => items.Items.Count(item => item.IsWornIn(items.Loadout));
}
