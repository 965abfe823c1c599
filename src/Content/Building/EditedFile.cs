using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>Reads what people edit, so that each mistake is told with its place.</summary>
static class EditedFile
{
    /// <summary>Reads a file line by line. A mistake is reported with its place, and the next line goes on.</summary>
    public static void Read(Work work, string file, Action<Words, int> read)
    {
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            var words = new Words(line);
            if (!words.Any) continue;
            try
            {
                read(words, number);
                words.End();
            }
            catch (MistakeException e)
            {
                work.Error(file, number, e.Message);
            }
        }
    }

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
