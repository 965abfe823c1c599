namespace Hourgate.Server;

/// <summary>Which names players would take for one another.</summary>
static class Names
{
    /// <summary>Each word is a Latin letter, and others that the game's font draws like it.</summary>
    const string Alike =
        "AΑА BΒВ CϹС EΕЕ HΗН IΙІӀӏ JͿЈ KΚК\u212A MΜМ NΝ OΟО PΡР QԚ SЅ TΤТ VѴ WԜ XΧХ YΥҮ ZΖ " +
        "aа cϲс dԁ eе gɡ hһ iі\u2139 jϳј oοо pр qԛ sѕ vѵν wԝ xх yу z\u1D22 " +
        "ÄӒ Å\u212B ÆӔ ÈЀ ËЁ ÏΪЇ ÖӦ ÞϷ äӓ æӕ èѐ ëё ïї öӧ þϸ ÿӱ";

    static readonly Dictionary<char, char> latin = Alike.Split(' ').SelectMany(word => word.Skip(1).Select(letter => (letter, word[0]))).ToDictionary();

    public static bool AreAlike(ReadOnlySpan<char> one, ReadOnlySpan<char> other)
    {
        if (one.Length != other.Length) return false;
        for (var i = 0; i < one.Length; i++)
            if (!AreAlike(one[i], other[i])) return false;
        return true;
    }

    /// <summary>Whether a part of a name looks like a word.</summary>
    public static bool Contains(string name, string word) => Enumerable.Range(0, Math.Max(0, name.Length - word.Length + 1)).Any(start => AreAlike(name.AsSpan(start, word.Length), word));

    /// <summary>In any case: often only the large letter, or only the small one, is drawn like a Latin one.</summary>
    static bool AreAlike(char one, char other) =>
        one == other || Look(char.ToUpperInvariant(one)) == Look(char.ToUpperInvariant(other)) || char.ToUpperInvariant(Look(one)) == char.ToUpperInvariant(Look(other));

    static char Look(char letter) => latin.GetValueOrDefault(letter, letter);
}
