using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Plays the pictures of a cut-in. The same one plays all that come to its place, one after the other.</summary>
public sealed class NoticeDirection : Component
{
    const int Ground = 2; // pictures that lie below what plays in frames
    const float FadeSeconds = 0.1f; // of the latter

    readonly UISprite[] pictures = new UISprite[8];
    readonly FlipBook[] books = new FlipBook[2];

    NoticeDirection_Info? row;
    float time, stretch;

    /// <summary>From the start, in place of what plays now.</summary>
    /// <param name="stretch">How high this place is for its width, against the one that the row was made for.</param>
    public void Play(NoticeDirection_Info next, float stretch)
    {
        Stop();
        (row, this.stretch, time) = (next, stretch, 0);
        for (var i = 0; i < pictures.Length; i++)
        {
            var sprite = pictures[i];
            sprite.SpriteName = next.Pictures[i] is { ImagePath: > 0, ImageName: { Length: > 0 } name } ? name : null;
            sprite.Pivot = NoticeMotion.PivotOf(next.Pictures[i]);
            sprite.MakePixelPerfect();
        }
        for (var i = 0; i < books.Length; i++)
            books[i].Prefix = next.SubPictures[i] is { SubImagePath: > 0, SubImageName: { Length: > 0 } name } ? name + "_" : null;
        Show();
    }

    public void Stop()
    {
        row = null;
        foreach (var child in Node.Children) child.SetActive(false);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < pictures.Length; i++)
        {
            if (i == Ground) for (var j = 0; j < books.Length; j++) books[j] = Make($"SubImage{j}").Node.Add<FlipBook>();
            pictures[i] = Make($"Image{i}");
        }

        UISprite Make(string name)
        {
            var node = new Node(name, Node);
            node.SetActive(false);
            return node.Add<UISprite>();
        }
    }

    protected override void OnFrame()
    {
        if (row == null) return;
        time += Host.Clock.Delta;
        if (time < row.DirectionPlayTime) Show(); else Stop();
    }

    protected override void OnDisabled() => Stop();

    void Show()
    {
        for (var i = 0; i < pictures.Length; i++)
        {
            var sprite = pictures[i];
            var pose = sprite.Sprite == null ? null : row!.Pictures[i].PoseAt(time);
            sprite.Node.SetActive(pose != null);
            if (pose is not { } now) continue;
            sprite.Node.Position = At(now.Place, sprite) + now.Shaken;
            sprite.Node.Scale = new(now.Scale.X, now.Scale.Y);
            sprite.Alpha = now.Alpha;
        }
        for (var i = 0; i < books.Length; i++) Show(books[i], row!.SubPictures[i]);
    }

    void Show(FlipBook book, NoticeSubPicture picture)
    {
        var (passed, left) = (time - picture.SubImageStartTime, picture.SubImageEndTime - time);
        var isSeen = book.Prefix != null && passed >= 0 && left > 0;
        book.Node.SetActive(isSeen);
        if (!isSeen || book.Node.Get<UISprite>() is not { } sprite) return;
        sprite.MakePixelPerfect();
        var place = Vec2.Lerp(new(picture.SubImageStartX, picture.SubImageStartY), new(picture.SubImageEndX, picture.SubImageEndY), passed / (passed + left));
        sprite.Node.Position = At(place, sprite);
        sprite.Alpha = Math.Min(1, Math.Min(passed, left) / FadeSeconds);
    }

    /// <summary>Where a picture's node is when its lower left corner is at a place.</summary>
    Vec2 At(Vec2 place, UISprite sprite) => new(place.X + sprite.Pivot.X * sprite.Width, place.Y * stretch + sprite.Pivot.Y * sprite.Height);
}
