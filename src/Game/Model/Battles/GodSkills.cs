namespace Hourgate.Game;

/// <summary>Which special skills of a god are ready. Road, tower and raids count for themselves, each with a god of its own.</summary>
public sealed class GodSkills
{
    readonly float[] left = new float[BS_BASE_CHARACTER.SpecialSkillCount], full = new float[BS_BASE_CHARACTER.SpecialSkillCount];
    readonly List<int> ready = [];

    /// <summary>Whether the god is still too weak for a skill. Without a god all are locked.</summary>
    public static bool isLockGodSpecialSkill(K75CharacterData? god, int index) => god?.tableSpecialSkill[index] is not { IsOpen: true };

    /// <summary>The skills that may be used now. The next call changes the list.</summary>
    public IReadOnlyList<int> GetValidGodSpecialSkill(K75CharacterData? god)
    {
        ready.Clear();
        for (var index = 0; index < left.Length; index++)
            if (left[index] <= 0 && !isLockGodSpecialSkill(god, index)) ready.Add(index);
        return ready;
    }

    /// <summary>Lets a skill rest after its use; gives the seconds, or none if the god hasn't got it.</summary>
    public float? UseGodSpecialSkill(K75CharacterData? god, int index)
    {
        if (god?.tableSpecialSkill.ElementAtOrDefault(index) is not { } skill) return null;
        return left[index] = full[index] = K75Formula.GetMaxGodSkillCoolTime_Calc(god, skill);
    }

    /// <summary>The part of its rest that a skill still needs, from 1 to 0.</summary>
    public float GetGodSpecialSkillFillAmount(int index) => left[index] > 0 ? left[index] / full[index] : 0;

    /// <summary>How long it still rests.</summary>
    public float GetRestSeconds(int index) => left[index];

    public void Update(float elapsed)
    {
        foreach (ref var seconds in left.AsSpan()) seconds = Math.Max(0, seconds - elapsed);
    }

    /// <summary>Another god comes, with all skills ready.</summary>
    public void Reset() => Array.Clear(left);
}
