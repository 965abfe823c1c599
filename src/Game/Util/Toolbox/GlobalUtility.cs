using System.Runtime.CompilerServices;
using System.Text;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Effects above screens, checks of plain texts, the names of countries, and what the textures take.</summary>
public static class GlobalUtility
{
    /// <summary>Puts an effect on a node, above all that the panel around it shows; none if there is no such template.</summary>
    public static Node? CreateFXEffect(Node target, string path, Vec3 position = default)
    {
        if (AssetObject.CreateGameObject(path, target) is not { } effect) return null;
        effect.Position = position;
        effect.GetOrAdd<UIPanel>(); // panels lie above the one around them
        effect.SetActive(true);
        return effect;
    }

    /// <summary>Switches the first shown button of that name on or off.</summary>
    public static void EnableButton(string target, bool enable)
    {
        if (MonoObject.FindArray<UIButton>().Find(button => button.Node.Name == target) is { } found) found.IsEnabled = enable;
    }

    /// <summary>Digits of any script, and nothing else.</summary>
    public static bool IsDigit(string? text) => !string.IsNullOrEmpty(text) && text.All(char.IsDigit);

    /// <summary>Whether a name has more than letters and digits. All beyond ASCII counts as letters.</summary>
    public static bool ContainsWrongChar(string text) => text.Any(c => c < 127 && !char.IsAsciiLetterOrDigit(c));

    // The default notation of large numbers has an exponent.
    public static string Add2Comma(double number) => Add2Comma(number.ToString("0.###############"));

    /// <summary>Sets thousands apart: 1234567.89 becomes 1,234,567.89.</summary>
    public static string Add2Comma(string number)
    {
        var parts = number.Replace("-", "").Split('.');
        for (var i = parts[0].Length - 3; i > 0; i -= 3) parts[0] = parts[0].Insert(i, ",");
        return (number.Contains('-') ? "-" : "") + string.Join('.', parts.Take(2));
    }

    /// <summary>By a code in lower case, such as "kr"; empty for an unknown one.</summary>
    public static string getCountryName(string isocode) => Countries.Find(c => c.Code == isocode).Name ?? "";

    public static string getISOCountryCode(string countryname) => Countries.Find(c => c.Name == countryname).Code ?? "";

    /// <summary>Writes what each texture takes, the largest first, to <see cref="LogFile"/>.</summary>
    public static void DumpTextureMemoryUsages()
    {
        var text = new StringBuilder();
        long total = 0;
        var textures = Host.Current.Sprites.All.Select(sprite => sprite.Texture).Distinct().Where(texture => texture.IsReady);
        foreach (var (i, texture) in textures.OrderByDescending(Size).Index())
        {
            if (texture.Name.StartsWith("d_", StringComparison.Ordinal)) continue;
            total += Size(texture);
            text.Append($"{texture.GetType().Name} Size#{i + 1} : {texture.Name} / Instance ID : {RuntimeHelpers.GetHashCode(texture)} / Mem : {Size(texture) / 1024f}KB / Total : {total / 1024}KB \n");
        }
        LogFile.Write(text.ToString());

        static long Size(Texture texture) => 4L * texture.Width * texture.Height;
    }

    sealed class CountryList(IEnumerable<(string Code, string Name)> countries) : List<(string Code, string Name)>(countries);

    static CountryList Countries => Host.Current.Single(ReadCountries);

    static CountryList ReadCountries()
    {
        if (Host.Current.Assets.LoadText("Prologue/countrycode.csv") is { } file)
            return new(file.Split('\n').Select(line => line.TrimEnd('\r').Split(',')).Where(fields => fields.Length > 1)
                .Select(fields => (fields[0].ToLowerInvariant(), fields[1])));
        LogFile.Error("The file was not found.");
        return new([("kr", "South-Korea"), ("jp", "Japan"), ("tw", "Taiwan"), ("us", "United-States"), ("", "Unknown")]);
    }
}
