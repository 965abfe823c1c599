namespace Hourgate.Engine;

public sealed partial class Host
{
    // As single instances they end with the host.
    public Web Web => field ??= Single(() => new Web(this));
    public WebPictures WebPictures => field ??= Single(() => new WebPictures(this));
}
