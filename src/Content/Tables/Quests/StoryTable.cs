using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Game.StoryOpenType;

namespace Hourgate.Content;

/// <summary>
/// The episodes of the story, each a film. The game plays one the first time the party gets to its stage, so none stands
/// where a boss or a lesson of the tutorial waits. Titles and previews stand in content/texts/story.txt.
/// </summary>
sealed class StoryTable : Table<ComicsInfo_Info>
{
    protected override void Fill()
    {
        Episode(1, "opening", "story-1-crack", OPENING);
        Episode(2, "night", "story-2-night", TUTORIAL);
        Episode(3, "oath", "story-3-oath", STAGE, 21);
        Episode(4, "road", "story-4-road", STAGE, 61);
        // The stretches called Hourglass Desert, Dead of Winter and Yesterday's Ashes, and the end of the last one.
        Episode(5, "sands", "story-5-sands", STAGE, 151);
        Episode(6, "peaks", "story-6-peaks", STAGE, 251);
        Episode(7, "embers", "story-7-embers", STAGE, 601);
        Episode(8, "dawn", "story-8-dawn", STAGE, 1001);
    }

    void Episode(int number, string film, string picture, StoryOpenType opens, int stage = 0, [CallerLineNumber] int line = 0) => Add(new()
    {
        Index = number,
        OpenType = opens,
        OpenStage = stage,
        ContentsName = film,
        ThumbName = picture,
        TitleLocalIndex = Keys.EpisodeTitle(number),
        PrevLocalIndex = Keys.EpisodeTitle(number) + 1,
    }, line: line);
}
