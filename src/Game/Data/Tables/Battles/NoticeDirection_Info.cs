namespace Hourgate.Game;

/// <summary>A cut-in over the battle: pictures that fly in, hold and fly out.</summary>
public sealed class NoticeDirection_Info : BS_BASE_DATA
{
    public int Probability; // 99 and more always plays, 1 and less never
    public int DirectionType; // 1 plays the figure that the first picture names; all others play the pictures
    public float DirectionPlayTime; // seconds; whatever still moves then is cut off
    public int ResolutionType; // 1 lowers a figure in wide windows
    public NoticePicture[] Pictures = Groups<NoticePicture>(8);
    public NoticeSubPicture[] SubPictures = Groups<NoticeSubPicture>(2);
}

/// <summary>
/// One picture of a cut-in. Places are those of its lower left corner, on a layer of 720 by 630, or of 1440 by 720 in the
/// tower.
/// </summary>
public sealed class NoticePicture
{
    public float OverlapDelayTime; // seconds from the start until it shows
    [Row<CImagePath_Manager>] public int ImagePath;
    [Sprite] public string? ImageName;
    public float ImageAppearTime; // seconds, as the next two. At 0 it doesn't hold, or doesn't leave
    public float ImageDelayTime;
    public float ImageLeaveTime;
    public float ImageAppearX; // where it comes from
    public float ImageAppearY;
    public float ImageDelayFrontX; // where it starts to hold
    public float ImageDelayFrontY;
    public float ImageDelayBackX; // where it drifts to meanwhile
    public float ImageDelayBackY;
    public float ImageLeaveX; // where it leaves to
    public float ImageLeaveY;
    public int ImageAppearType; // 0 none, 1 to 3 zoom height, width, both, 4 to 7 grow from top, bottom, left, right
    public int ImageDelayType; // also 8 blink, 9 shake
    public int ImageLeaveType;
    public float ImageAppearTypeValueStart; // scale, from start to end
    public float ImageAppearTypeValueEnd;
    public float ImageDelayTypeValueStart; // of blinks and shakes their number
    public float ImageDelayTypeValueEnd; // of shakes their width
    public float ImageLeaveTypeValueStart;
    public float ImageLeaveTypeValueEnd;
    public float ImageAppearFadeStartValue; // opacity, 0 to 1
    public float ImageAppearFadeEndValue;
    public float ImageDelayFadeStartValue;
    public float ImageDelayFadeEndValue;
    public float ImageLeaveFadeStartValue;
    public float ImageLeaveFadeEndValue;
    public int ImageAppearMoveType; // 0 linear, 1 ease in, 2 ease out, 3 both, 4 bounce in, 5 bounce out
    public int ImageDelayMoveType;
    public int ImageLeaveMoveType;
}

/// <summary>A picture in frames, which moves from one place to another while they play. It lies above the first two pictures.</summary>
public sealed class NoticeSubPicture
{
    [Row<CImagePath_Manager>] public int SubImagePath;
    public string? SubImageName; // what the names of its frames begin with, up to the last _
    public float SubImageStartTime; // seconds from the start
    public float SubImageEndTime;
    public float SubImageStartX;
    public float SubImageStartY;
    public float SubImageEndX;
    public float SubImageEndY;
}
