namespace Hourgate.Game;

/// <summary>A cut-in over the battle: pictures that fly in, hold and fly out.</summary>
public sealed class NoticeDirection_Info : BS_BASE_DATA
{
    public int Probability; // 99 and more always plays, 1 and less never
    public int DirectionType; // which direction object plays it
    public float DirectionPlayTime; // seconds the direction lasts
    public int ResolutionType; // 1 fits the pictures to the window's shape
    public NoticePicture[] Pictures = Groups<NoticePicture>(8);
    public NoticeSubPicture[] SubPictures = Groups<NoticeSubPicture>(2);
}

/// <summary>One picture of a cut-in. Places are in the direction's own units.</summary>
public sealed class NoticePicture
{
    public float OverlapDelayTime; // delay of the picture against the previous one, in seconds
    [Row<CImagePath_Manager>] public int ImagePath; // row Index of the image path table giving the picture's folder
    [Sprite] public string? ImageName;
    public float ImageAppearTime; // seconds of the appear phase
    public float ImageDelayTime; // seconds of the hold phase
    public float ImageLeaveTime; // seconds of the leave phase
    public float ImageAppearX; // horizontal position at which the picture comes in
    public float ImageAppearY; // vertical position at which the picture comes in
    public float ImageDelayFrontX; // horizontal position at the start of the hold
    public float ImageDelayFrontY; // vertical position at the start of the hold
    public float ImageDelayBackX; // horizontal position at the end of the hold
    public float ImageDelayBackY; // vertical position at the end of the hold
    public float ImageLeaveX; // horizontal position the picture leaves to
    public float ImageLeaveY; // vertical position the picture leaves to
    public int ImageAppearType;
    public int ImageDelayType;
    public int ImageLeaveType;
    public float ImageAppearTypeValueStart; // start value of the appear movement
    public float ImageAppearTypeValueEnd; // end value of the appear movement
    public float ImageDelayTypeValueStart; // start value of the hold movement
    public float ImageDelayTypeValueEnd; // end value of the hold movement
    public float ImageLeaveTypeValueStart; // start value of the leave movement
    public float ImageLeaveTypeValueEnd; // end value of the leave movement
    public float ImageAppearFadeStartValue; // opacity at the start of the appear phase
    public float ImageAppearFadeEndValue; // opacity at its end
    public float ImageDelayFadeStartValue; // opacity at the start of the hold
    public float ImageDelayFadeEndValue; // opacity at its end
    public float ImageLeaveFadeStartValue; // opacity at the start of the leave phase
    public float ImageLeaveFadeEndValue; // opacity at its end
    public int ImageAppearMoveType; // easing curve of the appear phase
    public int ImageDelayMoveType; // easing curve of the hold phase
    public int ImageLeaveMoveType; // easing curve of the leave phase
}

/// <summary>A further picture, which just moves.</summary>
public sealed class NoticeSubPicture
{
    [Row<CImagePath_Manager>] public int SubImagePath;
    [Sprite] public string? SubImageName;
    public float SubImageStartTime;
    public float SubImageEndTime;
    public float SubImageStartX;
    public float SubImageStartY;
    public float SubImageEndX;
    public float SubImageEndY;
}
