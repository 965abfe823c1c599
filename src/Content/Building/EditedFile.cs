using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>Reads what people edit, so that each mistake is told with its place.</summary>
static class EditedFile
{
    public static void Read(Work work, string file, Action<Words, int> read) =>
        Words.ReadLines(File.ReadLines(file), read, (line, mistake) => work.Error(file, line, mistake));

    /// <summary>Reads only the lines that begin with one word, such as palettes, which count for all files wherever they stand.</summary>
    public static void ReadThose(Work work, IEnumerable<string> files, string start, Action<Words> read)
    {
        foreach (var file in files)
            Read(work, file, (words, _) =>
            {
                if (words.TryTake(start)) read(words);
                else words.Rest();
            });
    }
}
