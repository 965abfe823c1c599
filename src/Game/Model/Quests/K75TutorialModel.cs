namespace Hourgate.Game;

/// <summary>How far the player has been taught: which lessons he has behind him, and where he broke off the others.</summary>
public sealed partial class K75TutorialModel : K75Model
{
    readonly HashSet<int> complete = [];
    readonly Dictionary<int, int> saved = [];

    public bool IsComplete(int lesson) => complete.Contains(lesson);

    /// <summary>The last step of a lesson that the server knows of; 0 if there is none.</summary>
    public int SavedStep(int lesson) => saved.GetValueOrDefault(lesson);

    /// <summary>Takes over what the server knows. What was learned while the line was down it is told now.</summary>
    public void SetTutorialProgress(List<int> steps)
    {
        var known = steps.Select(CTutorial_Manager.Instance.GetInfo).OfType<Tutorial_Info>().ToList();
        foreach (var step in known)
        {
            saved[step.Set] = step.Index;
            if (step.IsFinalStep == 1) complete.Add(step.Set);
        }
        foreach (var lesson in complete.Except(known.Where(step => step.IsFinalStep == 1).Select(step => step.Set))) Report(LastStep(lesson));
    }

    /// <summary>The player has taken a step.</summary>
    public void Finish(Tutorial_Info step)
    {
        if (step.IsFinalStep == 1 && complete.Add(step.Set) && step.Set == TutorialManagerEx.FirstLesson) FirebaseWrap.TutorialComplete();
        Report(step);
    }

    static Tutorial_Info LastStep(int lesson) => CTutorial_Manager.Instance.GetInfoList().First(step => step.Set == lesson && step.IsFinalStep == 1);

    static void Report(Tutorial_Info step) => Session.On_rq_tutorial_number(step.Index, step.Set);
}
