using System.Runtime.CompilerServices;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// The lessons. The first leads through the first two minutes, that on rebirth begins on stage 50, each other one when the
/// player first opens what it is about. All end with a word that closes all windows. What is said stands in
/// content/texts/tutorial.txt, under the key of the step.
/// </summary>
sealed class TutorialTable : Table<Tutorial_Info>
{
    public const int Hesper = 19;

    const int Rowan = 1, Lirien = 2;

    /// <summary>The game starts this one itself.</summary>
    public const int FirstDay = 2;

    const int Equipment = 5, SecretFile = 7, Rebirth = 8;

    protected override void Fill()
    {
        Lesson(FirstDay,
        [
            Says(Hesper, Rowan),
            Tap(Spot.LevelUp),
            Enter(Spot.CityTab),
            Tap(Spot.ImproveEstate),
            Says(Hesper),
            Enter(Spot.SummonTab),
            Tap(Spot.SummonButton),
            Shows(TutorialActionTypeParam.SUMMON_CHARACTER, Keys.Knight(Lirien), Tap(Spot.SummonOne)),
            Once(Gives(MailType.MSGTYPE_CHARACTER, Keys.Knight(Lirien), Shows(TutorialActionTypeParam.SUMMON_CHARACTER_DIRECTION, Keys.Knight(Lirien), Tap(Spot.Welcome)))),
            Enter(Spot.KnightsTab), // from here on other hands point at what helps most
            Says(Lirien, Hesper),
        ]);

        Lesson(Equipment, Spot.HeroButton, FirstDay,
        [
            Gives(MailType.MSGTYPE_HERO_ITEM, Keys.Equipment(2, EquipmentType.Weapon), Says(Hesper)),
            Tap(Spot.WeaponTab),
            Once(Tap(Spot.Wear)),
            Says(Hesper),
        ]);

        Lesson(SecretFile, Spot.MapTab, Equipment,
        [
            Enter(Spot.SecretFiles),
            // The popup puts the file of these two first while a lesson runs, and numbers the files from 0.
            Once(Tap("RecordDummy_00000000", brings: 1)),
            Says(Hesper),
        ]);

        // The game waits for a stage in the last lesson only.
        var start = Says(Hesper);
        (start.OpenConditionStage, start.OpenConditionHeroLevel) = (50, 1);
        Lesson(Rebirth, null, FirstDay,
        [
            start,
            Tap(Spot.HeroButton),
            Tap(Spot.ToRebirth),
            Once(Tap(Spot.Rebirth, brings: 1)),
            Says(Hesper),
        ]);
    }

    void Lesson(int number, Tutorial_Info[] steps, [CallerLineNumber] int line = 0) => Lesson(number, null, 0, steps, line);

    /// <summary>A lesson that begins once another one is done: with a tap, or by itself.</summary>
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

    static Tutorial_Info Tap(Spot spot, float brings = 0) => Tap(spot.Name, brings);

    /// <summary>Something to tap. Windows that the tap before has opened need their time.</summary>
    /// <param name="brings">If the tap brings something to be looked at: the seconds within which that opens. The lesson goes on when it is closed.</param>
    static Tutorial_Info Tap(string path, float brings = 0)
    {
        var step = new Tutorial_Info { ActionType = TutorialActionType.CLICK_UI, TargetPath_01 = path, StartDelay = 0.4f, ActionDelay = brings, InsertArrow = 1 };
        (step.InsertArrowPos_1, step.InsertArrowPos_2) = (32, -20); // not over the words
        var frame = step.InteractionBoxes[0];
        (frame.Shown, frame.Target, frame.AddX, frame.AddY) = (1, path, -10, -10); // close around it
        return step;
    }

    /// <summary>Something whose name stands at its foot: the finger stays above that.</summary>
    static Tutorial_Info Enter(Spot spot)
    {
        var step = Tap(spot);
        (step.InsertArrowPos_1, step.InsertArrowPos_2) = (24, 22);
        return step;
    }

    /// <summary>A summon that the server knows nothing of: first its button, then its animation.</summary>
    static Tutorial_Info Shows(TutorialActionTypeParam part, int thing, Tutorial_Info step)
    {
        (step.ActionTypeParam, step.RewardIndex, step.StartDelay) = (part, thing, 0);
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
        foreach (var (order, step) in new[] { (1, 1), (2, 5) })
            Add(new()
            {
                Index = order,
                Set = 1,
                Order = order,
                NameLocalIndex = Keys.Name(Keys.Knight(TutorialTable.Hesper)),
                LocalIndex = Keys.LessonText(TutorialTable.FirstDay, step),
                IsFinalStep = order == 2,
                ActionType = TutorialActionType.DIALOGUE,
            });
    }
}
