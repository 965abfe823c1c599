using System.Collections.Concurrent;

namespace Hourgate.Engine;

/// <summary>
/// One running client: its clock, its tree and its services. Everything static in the game hangs on the current
/// host, so a new host is a new game, and several run side by side, one a thread.
/// </summary>
public sealed partial class Host : IDisposable
{
    [ThreadStatic] static Host? current;

    readonly ConcurrentQueue<Action> posted = new();
    readonly ConcurrentDictionary<Type, object> singles = new();
    readonly Action inputFrame;
    Action? nextScene;
    float owed; // seconds that the last frame has left to the next

    public Host(Clock? clock = null, int seed = 1)
    {
        current = this;
        Clock = clock ?? new Clock();
        lastSeen = (Clock.RealSeconds, Clock.UtcNow);
        Random = new Random(seed);
        Routines = new(this);
        Tweens = new(this);
        Input = new(this);
        Sprites = new(this);
        Sounds = new(this);
        Effects = new(this);
        Figures = new(this);
        Texts = new(this);
        Picture = new(this);
        Layouts = new(this);
        inputFrame = Input.Frame;
        SceneRoot = Node.Root("Scene", this);
        GlobalRoot = Node.Root("Global", this);
        TutorialRoot = Node.Root("Tutorial", this);
    }

    /// <summary>The client that this thread runs. Other threads hand their work over through <see cref="Post"/>.</summary>
    public static Host Current => current ?? throw new InvalidOperationException(
        "No game runs on this thread. Work from other threads reaches the game through Host.Post.");

    public static bool IsRunning => current != null;

    public Clock Clock { get; }
    public Log Log { get; } = new();

    /// <summary>Chance, seeded, so that a run without a window repeats exactly.</summary>
    public Random Random { get; }

    /// <summary>The three layers of the picture, from back to front. A scene change empties the first.</summary>
    public Node SceneRoot { get; private set; }
    public Node GlobalRoot { get; }
    public Node TutorialRoot { get; }

    public Screen Screen { get; } = new();
    public Input Input { get; }
    public Sprites Sprites { get; }
    public Sounds Sounds { get; }
    public Effects Effects { get; }
    public Figures Figures { get; }
    public Fonts Fonts { get; } = new();
    public Texts Texts { get; }
    public Picture Picture { get; }
    public Layouts Layouts { get; }

    internal Frames Frames { get; } = new();
    internal Routines Routines { get; }
    internal Tweens Tweens { get; }

    /// <summary>The application's own work, once a frame, before the components' hooks.</summary>
    public Handlers Tick { get; } = new();

    /// <summary>Makes this the client of the calling thread, as when tests hand one from thread to thread.</summary>
    public void Enter() => current = this;

    /// <summary>Hands work to the game's thread; it runs at the start of the next frame, first come, first served.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>At the end of this frame destroys the scene, then builds the next one.</summary>
    public void ChangeScene(Action build) => nextScene = build;

    /// <summary>Lets a moment of the game pass, without drawing it.</summary>
    public void Step(float delta = Clock.Step)
    {
        current = this;
        TellOfSleep();
        Clock.Advance(delta);
        for (var n = posted.Count; n > 0 && posted.TryDequeue(out var action); n--) Guard(action, "posted work");
        Guard(inputFrame, "input");
        Frames.Start();
        Tick.Call("the application's frame");
        Frames.Frame();
        Routines.Frame();
        Tweens.Frame();
        Frames.LateFrame();
        Routines.FrameEnd();
        Sounds.Frame();
        if (nextScene == null) return;
        var build = nextScene;
        nextScene = null;
        SceneRoot.Destroy();
        SceneRoot = Node.Root("Scene", this);
        Sprites.StartScene();
        Guard(build, "the new scene");
    }

    /// <summary>
    /// Runs the steps of one frame of the window. Fewer frames have more of them, not longer ones: those would cost a party
    /// that fights at high speed a part of what it earns.
    /// </summary>
    public void Frame()
    {
        for (owed += Clock.FrameLength; owed > 0.75f * Clock.Step; owed -= Clock.Step) Step();
    }

    /// <summary>Lets seconds of the game pass.</summary>
    public void Run(float seconds)
    {
        for (var frames = (int)MathF.Round(seconds / Clock.Step); frames > 0; frames--) Step();
    }

    /// <summary>The first shown node at a path, which may begin anywhere, as in "UI_LobbyMain/Tabs/Shop".</summary>
    public Node? Find(string path) => SceneRoot.FindShown(path) ?? GlobalRoot.FindShown(path) ?? TutorialRoot.FindShown(path);

    /// <summary>
    /// The client's only instance of a class, made on first use. An instance that was destroyed is made anew. A
    /// component gets a node of its own, which lasts through scene changes.
    /// </summary>
    public T Single<T>() where T : class, new() => Single(static () => new T());

    /// <inheritdoc cref="Single{T}()"/>
    public T Single<T>(Func<T> make) where T : class
    {
        if (FindSingle<T>() is { } known) return known;
        var made = make();
        singles[typeof(T)] = made;
        // Only now: its created hook may ask for others that ask for this one.
        if (made is Component component) new Node(typeof(T).Name, GlobalRoot).Add(component);
        return made;
    }

    /// <summary>The only instance if it exists already; never makes one.</summary>
    public T? FindSingle<T>() where T : class =>
        singles.GetValueOrDefault(typeof(T)) is T known && known is not Component { IsDestroyed: true } ? known : null;

    public void SetSingle<T>(T? instance) where T : class
    {
        if (instance == null) singles.TryRemove(typeof(T), out _); else singles[typeof(T)] = instance;
    }

    /// <summary>Runs one piece of the frame; a failure is logged, and the rest of the frame goes on.</summary>
    internal void Guard(Action action, string what)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error($"{what} failed", e);
        }
    }

    public void Dispose()
    {
        var before = current;
        current = this;
        TutorialRoot.Destroy();
        GlobalRoot.Destroy();
        SceneRoot.Destroy();
        foreach (var single in singles.Values.OfType<IDisposable>().ToArray()) Guard(single.Dispose, $"the end of {single.GetType().Name}");
        singles.Clear();
        Sounds.Dispose();
        Sprites.Dispose();
        Preferences.Dispose();
        current = before == this ? null : before;
    }
}
