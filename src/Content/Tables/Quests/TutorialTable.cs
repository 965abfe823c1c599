using System.Runtime.CompilerServices;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// The lessons of the first quarter of an hour. Each begins when the player first opens what it is about, and ends with a
/// word that closes all windows. What is said stands in content/texts/tutorial.txt, under the key of the step.
/// </summary>
sealed class TutorialTable : Table<Tutorial_Info>
{
    public const int Hesper = 19;

    const int Rowan = 1, Lirien = 2;

    /// <summary>The game starts this one itself, and shows the first estate during the other.</summary>
    public const int FirstKnight = 2, Estate = 4;

    const int Summon = 3, Equipment = 5, Artifact = 6, SecretFile = 7, Rebirth = 8;

    protected override void Fill()
    {
        Lesson(FirstKnight,
        [
            Says(Hesper),
            Gives(MailType.MSGTYPE_CHARACTER, Keys.Knight(Rowan), Says(Hesper, Rowan)),
            Says(Rowan, Hesper),
            Tap(Spot.ReserveTab),
            Once(Tap(Spot.JoinParty)),
            Tap(Spot.PartyTab),
            Tap(Spot.LevelUp),
            Says(Hesper, Rowan),
        ]);

        Lesson(Estate, Spot.CityTab, FirstKnight,
        [
            Says(Hesper),
            Tap(Spot.ImproveEstate),
            Says(Hesper),
        ]);

        Lesson(Summon, Spot.SummonTab, FirstKnight,
        [
            Says(Hesper),
            Tap(Spot.SummonButton),
            Shows(TutorialActionTypeParam.SUMMON_CHARACTER, Keys.Knight(Lirien), Tap(Spot.SummonOne)),
            // The animation has nothing to point at; it ends with a tap anywhere. Then its result stays a moment.
            Once(Gives(MailType.MSGTYPE_CHARACTER, Keys.Knight(Lirien), Shows(TutorialActionTypeParam.SUMMON_CHARACTER_DIRECTION, Keys.Knight(Lirien), Waits(2.5f)))),
            Says(Lirien, Hesper),
        ]);

        Lesson(Equipment, Spot.HeroButton, FirstKnight,
        [
            Gives(MailType.MSGTYPE_HERO_ITEM, Keys.Equipment(2, EquipmentType.Weapon), Says(Hesper)),
            Tap(Spot.WeaponTab),
            Once(Tap(Spot.Wear)),
            Says(Hesper),
        ]);

        Lesson(Artifact, Spot.MailButton, Equipment,
        [
            Gives(MailType.MSGTYPE_ARTIFACT, Keys.Artifact(1, ArtifactType.Support1), Says(Hesper)),
            Tap(Spot.HeroButton),
            Tap(Spot.ArtifactTab),
            Once(Tap(Spot.Wear)),
            Says(Hesper),
        ]);

        Lesson(SecretFile, Spot.MapTab, Summon,
        [
            Says(Hesper),
            Tap(Spot.SecretFiles),
            // The popup puts the file of these two first while a lesson runs, and numbers the files from 0.
            Once(Tap("RecordDummy_00000000", stays: 3)),
            Says(Hesper),
        ]);

        // The game waits for a stage in the last lesson only.
        var start = Says(Hesper);
        (start.OpenConditionStage, start.OpenConditionHeroLevel) = (50, 1);
        Lesson(Rebirth, null, FirstKnight,
        [
            start,
            Tap(Spot.HeroButton),
            Tap(Spot.ToRebirth),
            Once(Tap(Spot.Rebirth, stays: 1)),
            Tap(Spot.Reborn),
            Says(Hesper),
        ]);
    }

    void Lesson(int number, Tutorial_Info[] steps, [CallerLineNumber] int line = 0) => Lesson(number, null, 0, steps, line);

    /// <summary>A lesson that begins with a tap, once another one is done.</summary>
    void Lesson(int number, Spot? opens, int after, Tutorial_Info[] steps, [CallerLineNumber] int line = 0)
    {
        (steps[0].OpenConditionUI, steps[0].OpenConditionSet) = (opens?.Name, after);
        steps[^1].IsFinalStep = 1;
        for (var i = 0; i < steps.Length; i++)
        {
            var step = steps[i];
            (step.Index, step.Set, step.Order) = (Keys.Lesson(number, i + 1), number, i + 1);
            if (step.name != 0) step.LocaleIndex = Keys.LessonText(number, i + 1);
            // Who breaks off after something that can't be done twice goes on with the last word.
            if (i > 0 && steps[i - 1].Skip == 1) step.Skip = 1;
            Add(step, line: line);
        }
    }

    /// <summary>Words of a knight, perhaps with somebody listening. Mother Hesper stands on the left.</summary>
    static Tutorial_Info Says(int speaker, int listener = 0)
    {
        var (left, right) = speaker == Hesper ? (speaker, listener) : (listener, speaker);
        return new()
        {
            ActionType = TutorialActionType.DIALOGUE,
            Way = speaker == Hesper ? TutorialTellerWayType.LEFT : TutorialTellerWayType.RIGHT,
            name = Keys.Name(Keys.Knight(speaker)),
            LeftUIListIconName = Face(left),
            RightUIListIconName = Face(right),
        };
    }

    static string? Face(int knight) => knight == 0 ? null : $"face-{Knight.FigureOf(knight)}";

    static Tutorial_Info Tap(Spot spot, float stays = 0) => Tap(spot.Name, stays);

    /// <summary>Something to tap. Windows that the tap before has opened need their time.</summary>
    static Tutorial_Info Tap(string path, float stays = 0)
    {
        var step = Waits(stays);
        (step.StartDelay, step.TargetPath_01, step.InsertArrow) = (0.5f, path, 1);
        return step;
    }

    static Tutorial_Info Waits(float seconds) => new() { ActionType = TutorialActionType.CLICK_UI, ActionDelay = seconds };

    /// <summary>A summon that the server knows nothing of: first its button, then its animation.</summary>
    static Tutorial_Info Shows(TutorialActionTypeParam part, int thing, Tutorial_Info step)
    {
        (step.ActionTypeParam, step.RewardIndex) = (part, thing);
        return step;
    }

    /// <summary>The server gives this when it first hears that the step is done.</summary>
    static Tutorial_Info Gives(MailType kind, int thing, Tutorial_Info step)
    {
        (step.RewardType, step.RewardIndex, step.RewardValue) = (kind, thing, 1);
        return step;
    }

    static Tutorial_Info Once(Tutorial_Info step)
    {
        step.Skip = 1;
        return step;
    }
}

/// <summary>The first words of the tutorial once more.</summary>
sealed class PrologueTable : Table<BS_BASE_PROLOGUE>
{
    protected override void Fill()
    {
        for (var order = 1; order <= 2; order++)
            Add(new()
            {
                Index = order,
                Set = 1,
                Order = order,
                NameLocalIndex = Keys.Name(Keys.Knight(TutorialTable.Hesper)),
                LocalIndex = Keys.LessonText(TutorialTable.FirstKnight, order),
                IsFinalStep = order == 2,
                ActionType = TutorialActionType.DIALOGUE,
            });
    }
}
