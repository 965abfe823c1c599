using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The hero, who trains beside the safe while it fills. He walks up and down, has opinions, and a tap on him does what
/// opening it does. Once it is empty he needs a rest.
/// </summary>
public sealed class TrainingCharacterController : Component
{
    enum State { Idle, MoveLeft, MoveRight, Dumbbell, JumpRope, Tired }

    const float HalfWay = 90, Speed = 0.2f; // of his way a second
    const float ExerciseSeconds = 3, SpeechSeconds = 3, SpeechPause = 30;

    /// <summary>From so many fillings on he takes the rope.</summary>
    const int RopeFrom = 15;

    // Bound by name from the layout.
    public Figure? Hero; // with a button
    public Node? speechObject;
    public UILabel? speechLabel;

    /// <summary>What is in the safe says the layout, and not the player's estates.</summary>
    public bool isTest;
    public int kTrainingCount, kMaxTrainingCount = 15;
    public bool kCanCityUpgrade;

    State state = State.Idle, before;
    float way = 0.5f, wander, wanderAt = 3, exercise, silence, speech;
    float home; // the middle of his way
    float aside; // from him to the middle of what he says
    string text = "";
    int group, turn; // which lines he last chose from, and how often that was those of a safe that fills

    /// <summary>He was tapped while there was something in the safe.</summary>
    public Handlers Tapped { get; } = new();

    int Count => isTest ? kTrainingCount : Estates.SafeBoxData.safeBoxCount;
    int MaxCount => isTest ? kMaxTrainingCount : K75CityGoldUtil.GetGetCitySafeBoxMaxCount();
    bool CanOpenEstate => isTest ? kCanCityUpgrade : Estates.Cities.Any(static city => city.upgradeLv == 0 && !K75CityGoldUtil.isLock(city) && K75CityGoldUtil.isPossibleLevelUp(city, 1));

    bool IsExercising => state is State.Dumbbell or State.JumpRope;

    UIButton? Touch => Hero?.Node.Get<UIButton>();

    protected override void OnCreated()
    {
        home = Hero?.Node.Position.X ?? 0;
        aside = (speechObject?.Position.X ?? 0) - home;
        Touch.OnClick(OnClickCharacter);
    }

    protected override void OnEnabled()
    {
        if (Hero != null) Hero.FigureName = Characters.heroCharData.prefabName;
        (group, speech, exercise) = (0, 0, 0);
        speechObject.Show(false);
        Change(state);
    }

    protected override void OnFrame()
    {
        var seconds = Host.Clock.Delta;
        if (IsExercising && (exercise -= seconds) < 0) Change(before is State.Dumbbell or State.JumpRope ? State.Idle : before);
        // The safe is empty as soon as he begins; he rests when he is done.
        if (!IsExercising)
        {
            if (Count == 0 != (state == State.Tired)) Change(Count == 0 ? State.Tired : State.Idle);
            ChooseLine();
        }
        Wander(seconds);
        if (state is State.MoveLeft or State.MoveRight) Walk(state == State.MoveLeft ? -seconds : seconds);
        if ((silence += seconds) > SpeechPause) Say();
        if (speech > 0 && (speech -= seconds) <= 0) speechObject.Show(false);
    }

    void Change(State next)
    {
        (before, state) = (state, next);
        Touch.SetEnabled(next != State.Tired);
        if (next is State.MoveLeft or State.MoveRight) Hero?.Mirrored = next == State.MoveRight;
        Hero?.Play(next switch
        {
            State.MoveLeft or State.MoveRight => "move",
            State.Dumbbell => "lift",
            State.JumpRope => "skip",
            State.Tired => "rest",
            _ => "idle",
        }, loop: true);
    }

    void Wander(float seconds)
    {
        if ((wander += seconds) <= wanderAt) return;
        (wander, wanderAt) = (0, Host.Random.Next(3, 5));
        if (state > State.MoveRight) return;
        var isFirst = Host.Random.Next(2) == 0;
        Change(state switch
        {
            State.Idle => isFirst ? State.MoveRight : State.MoveLeft,
            State.MoveLeft => isFirst ? State.MoveRight : State.Idle,
            _ => isFirst ? State.MoveLeft : State.Idle,
        });
    }

    void Walk(float seconds)
    {
        way += seconds * Speed;
        if (way is < 0 or > 1) Change(State.Idle);
        way = Math.Clamp(way, 0, 1);
        var x = home + (2 * way - 1) * HalfWay;
        if (Hero != null) Hero.Node.Position = Hero.Node.Position.WithX(x);
        if (speechObject != null) speechObject.Position = speechObject.Position.WithX(x + aside);
    }

    /// <summary>What he thinks of the safe: most of it he says at once, the rest by and by.</summary>
    void ChooseLine()
    {
        var now = Count == 0 ? 1 : CanOpenEstate ? 2 : Count < MaxCount ? 4 : 3;
        if (now == group) return;
        group = now;
        text = K75Text.Get(now < 4 ? $"13300{now}" : $"13300{4 + ++turn % 3}");
        if (now < 4) Say();
    }

    void Say()
    {
        (silence, speech) = (0, SpeechSeconds);
        speechLabel.SetText(text);
        speechObject.Show();
    }

    void OnClickCharacter()
    {
        if (Count < 1)
        {
            GeneralUtils.PlayEmptySafeBoxBtnSound();
            return;
        }
        (silence, speech, exercise) = (0, 0, ExerciseSeconds);
        speechObject.Show(false);
        Change(Count < RopeFrom ? State.Dumbbell : State.JumpRope);
        Tapped.Call(this);
    }
}
