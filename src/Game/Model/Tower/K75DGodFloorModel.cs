using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The destruction god's tower: how high the player stands, and the battle for a floor.</summary>
public sealed partial class K75DGodFloorModel : K75Model
{
    readonly BattleVisit visit;
    Deadline seasonEnd;

    public K75DGodFloorModel() => visit = new(isWon => Session.On_rq_dgod_challenge_end(PlayFloor!.FloorNum, isWon, KillPoint));

    /// <summary>None until the server has told of it.</summary>
    public K75DGodFloor? CurrFloor { get; private set; }

    /// <summary>What the tower takes at the door.</summary>
    public DungeonTimer Tickets { get; } = new(CurrencyType.PT_DST_CHALLENGE);

    /// <summary>Seconds until the ranking begins anew.</summary>
    public double RemainSeason => seasonEnd.Left;

    /// <summary>Between two seasons nobody is let in.</summary>
    public bool IsEndDgodSeason => RemainSeason <= 0;

    /// <summary>The floor that is fought, or was last: once it is won, <see cref="CurrFloor"/> is the next one.</summary>
    public BS_BASE_DESTROY_FLOOR_DATA? PlayFloor { get; private set; }

    /// <summary>What it paid in vases as the battle began, which is what its door had promised.</summary>
    public double PlayFloorVases { get; private set; }

    /// <summary>Whether the player may choose the floor that he fights for. So far nobody may.</summary>
    public bool PossibleEnterCompletedFloor;

    /// <summary>How the player stands has changed.</summary>
    public readonly Handlers Updated = new();

    /// <summary>The server lets the party in.</summary>
    public readonly Handlers BattleStarted = new();

    /// <summary>It doesn't, or the line broke before it could.</summary>
    public readonly Handlers BattleRefused = new();

    /// <summary>What has become of the battle.</summary>
    public readonly Handlers<rs_dgod_challenge_end> BattleEnded = new();

    /// <summary>Makes another floor the present one.</summary>
    public void ResetFloor(int floor)
    {
        if (CurrFloor == null) return;
        CurrFloor.floorNum = floor;
        Updated.Call(this);
    }

    /// <summary>Asks to be let in on the present floor, for a ticket.</summary>
    public void RequestStart()
    {
        if (!Session.On_rq_dgod_challenge_start(CurrFloor?.floorNum ?? 0)) BattleRefused.Call(this);
    }

    /// <summary>Tells the server how the battle has gone. The first word counts.</summary>
    public void End(bool isWon) => visit.End(isWon);

    public override void Initialize()
    {
        Session.EventDisconnected.Add(() =>
        {
            if (Session.IsDue<rq_dgod_challenge_start>()) BattleRefused.Call(this);
        });
        visit.Listen(Session);
        feats.Listen(() => visit.IsPlaying);
        Host.Current.Woken.Add(Pause); // a shut laptop is no less away than a minimised window
        Money.currency_data_update_event.Add(known =>
        {
            if (known.Type != Tickets.Ticket) return;
            Tickets.SetTimeValue(known);
            Updated.Call(this);
        });
    }

    /// <summary>A battle doesn't outlive the lobby.</summary>
    public override void ChangeScene(SceneType scene) => visit.Close();

    public override void OnApplicationPause(bool paused)
    {
        if (paused) Pause();
    }

    void Pause()
    {
        if (visit.IsUndecided) ReferenceManager.Instant.DGodBackButtonPause.Call(this);
    }

    public void Net_rs_dgod_info(rs_dgod_info answer)
    {
        CurrFloor ??= new();
        Stand(answer.floorindex, answer.godlevel, answer.accexp, answer.totalkillpoint);
        (CurrFloor.topRate, CurrFloor.buycount, CurrFloor.buyCost) = (answer.rankrate, answer.buycount, answer.buycost);
        seasonEnd.Left = answer.remainseason;
        SetTickets(answer.challengecount, answer.challengecounttime);
        Updated.Call(this);
    }

    public void Net_rs_dgod_challenge_start(rs_dgod_challenge_start answer)
    {
        if (answer.result == 0) SetTickets(answer.challengecount, answer.challengecounttime);
        if (answer.result != 0 || CurrFloor?.tableFloor is not { } floor)
        {
            BattleRefused.Call(this);
            return;
        }
        if (Journey.BattleType != K75BattleType.DGodBattle) return; // he has gone home meanwhile, and his ticket is good once more
        (PlayFloor, PlayFloorVases) = (floor, VasesOf(floor));
        visit.Start();
        BattleStarted.Call(this);
    }

    public void Net_rs_dgod_challenge_end(rs_dgod_challenge_end answer)
    {
        if (answer.result == 0)
        {
            CurrFloor ??= new();
            Stand(answer.floorindex, answer.godlevel, answer.accexp, answer.totalkillpoint);
            Money.SetValue(Tickets.Ticket, answer.challengecount, permitSetGold: false);
            Updated.Call(this);
        }
        if (!visit.IsPlaying) return;
        visit.Close();
        BattleEnded.Call(this, answer);
    }

    public void Net_rs_dgod_challenge_buy(rs_dgod_challenge_buy answer)
    {
        Money.SetValue(Tickets.Ticket, answer.challengecount, permitSetGold: false);
        Money.SetValue(CurrencyType.PT_DIAMOND, answer.currencyamount, permitSetGold: false);
        if (CurrFloor != null) (CurrFloor.buycount, CurrFloor.buyCost) = (answer.buycount, answer.buycost);
        Summons.StayHere();
        Updated.Call(this);
    }

    public void Net_rs_dgod_season_reset(rs_dgod_season_reset answer)
    {
        if (CurrFloor == null)
        {
            Session.On_rq_dgod_info();
            return;
        }
        seasonEnd.Left = answer.remaintime;
        CurrFloor.totalKillPoint = answer.totalkillpoint;
        Updated.Call(this);
    }

    void Stand(int floor, int level, int exp, double killPoint)
    {
        (CurrFloor!.floorNum, CurrFloor.DgodLevel, CurrFloor.exp, CurrFloor.totalKillPoint) = (floor, level, exp, killPoint);
        Journey.SetDGodLevel(level);
    }

    void SetTickets(int count, long seconds)
    {
        Tickets.SetTimeValue(seconds);
        Money.SetValue(Tickets.Ticket, count, permitSetGold: false);
    }
}
