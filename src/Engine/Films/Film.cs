namespace Hourgate.Engine;

/// <summary>
/// Plays a film in its box: scenes of sprites, figures and effects with captions and a sound of its own. They are
/// drawn live, so a film is sharp at every size, weighs nothing and can be sought at once.
/// </summary>
public sealed class Film : UIWidget
{
    FilmStage? stage;
    Voice? sound;
    double lastFrame;
    int opened;

    /// <summary>The first picture is there.</summary>
    public Handlers FirstFrame { get; } = new();

    /// <summary>The film has played to its end.</summary>
    public Handlers Ended { get; } = new();

    /// <summary>The film can't be shown, and why. Told once, a frame after opening, and nothing else follows.</summary>
    public Handlers<string> Failed { get; } = new();

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the start.</summary>
    public float Time { get; private set; }

    /// <summary>Seconds; 0 while nothing is open.</summary>
    public float Length => stage?.Script.Length ?? 0;

    /// <summary>Opens a film such as "films/opening.txt" at its start, without playing it yet.</summary>
    public void Open(string path) => Open(path, Host.Assets.LoadText(path));

    /// <summary>Opens a film that was downloaded, as in <c>OpenFile(host.UserFile("Films/intro"))</c>.</summary>
    public void OpenFile(string? file)
    {
        string? text = null;
        try
        {
            if (File.Exists(file)) text = File.ReadAllText(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Host.Log.Warning($"{file}: {e.Message}");
        }
        Open(file ?? "", text);
    }

    public void Close()
    {
        Pause();
        stage?.Node.Destroy();
        (stage, Time) = (null, 0);
        opened++;
    }

    /// <summary>Goes on from where it is; at the end, from the start.</summary>
    public void Play()
    {
        if (stage == null || IsPlaying) return;
        if (Time >= Length) Seek(0);
        IsPlaying = true;
        lastFrame = Host.Sounds.Now;
        if (stage.Script.Sound is { } song) sound = Host.Sounds.PlayFrom(song, Time);
    }

    public void Pause()
    {
        IsPlaying = false;
        sound?.Fade(0, 0.2f, thenStop: true);
        sound = null;
    }

    public void Seek(float seconds)
    {
        Time = Math.Clamp(seconds, 0, Length);
        stage?.Show(Time, IsPlaying);
        if (!IsPlaying) return;
        Pause();
        Play();
    }

    protected override void OnFrame()
    {
        if (stage == null) return;
        // By the clock of the sound, or the two would drift apart on a slow machine.
        var now = Host.Sounds.Now;
        if (IsPlaying) Time = Math.Min(Length, Time + (float)(now - lastFrame));
        lastFrame = now;
        stage.Show(Time, IsPlaying);
        if (!IsPlaying || Time < Length - Clock.Tolerance) return;
        Time = Length;
        Pause();
        Ended.Call(this);
    }

    protected override void OnDisabled() => Pause();

    void Open(string path, string? text)
    {
        Close();
        var next = text == null ? null : new FilmReader(path, Host.Log.Warning).Read(text);
        var failure = next == null ? $"no film \"{path}\"" : next.Scenes.Count == 0 ? $"{path}: expected a scene" : null;
        if (failure == null) stage = new(this, next!);
        else Host.Log.Warning(failure);
        // Not from the next frame's hook, which a hidden film lacks: many a popup shows it only once there is a picture.
        var now = opened;
        Host.Post(() =>
        {
            if (now != opened || IsDestroyed) return;
            if (failure == null) FirstFrame.Call(this); else Failed.Call(this, failure);
        });
    }
}
