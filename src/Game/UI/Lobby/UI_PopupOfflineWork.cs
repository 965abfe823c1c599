/*
 * Fills two separate displays of the player's progress. The popup gets one OfflineRewardInfo
 * through SetData, which UI_Game calls right after opening it, and turns it into labels.
 * HistoryFrame draws from Account.MyInfo instead: whenever it is enabled, when the stage changes
 * and when an rs_accumulation_info arrives.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What went on while the player was away.</summary>
public sealed class UI_PopupOfflineWork : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? timeValueLabel, startStageLabel, endStageLabel, speedLabel, subExplainLabel;
    public UILabel? cleanGoldLabel, safeBoxCountLabel, ChestKeyLabel;
    public UIEffectPlayer? effectPlayer;

    protected override bool ComesByItself => true; // with the line

    public void SetData(OfflineRewardInfo info)
    {
        timeValueLabel.SetText(GeneralUtils.ParseTimeHMS(info.progresstime));
        startStageLabel.SetNumber(info.startstageno, "n0");
        endStageLabel.SetNumber(info.endstageno, "n0");
        speedLabel.SetText(K75Text.Get("230009", info.progressspeed));
        cleanGoldLabel.SetText(K75CommonUtil.GetUIDisplay1000Mark(info.goldoutput, DamagePointType.Point2, needOnlyNaturalNum: false));
        safeBoxCountLabel.SetText(K75Text.Get("230007", info.safeboxchargecount));
        ChestKeyLabel.SetNumber(info.ChestKey, "n0");
        var level = Journey.HeroLevel;
        var most = K75Formula.MaxStageAway(level, Account.MyInfo.topStageNo);
        // Three cases, tested in this order: the level is too low, the player's top stage lowers
        // the limit below what the level alone allows, or the level sets it. In the second, with
        // most at 100 and LeastProgressAway at 10, a start at 90 gives "offline.known" and one at
        // 91 "offline.farthest".
        subExplainLabel.SetText(level < K75Formula.LeastLevelAway ? K75Text.Get("offline.newcomer", K75Formula.LeastLevelAway)
            : most < K75Formula.MaxStageAway(level) ? K75Text.Get(info.startstageno + K75GameModel.LeastProgressAway <= most ? "offline.known" : "offline.farthest", most)
            : K75Text.Get("230011", K75PAM.Instant.OfflineStagePercent * 100, most));
        effectPlayer?.PlayEffect();
    }
}

/// <summary>What the player has achieved in all his lives.</summary>
public sealed class HistoryFrame : Listener
{
    // Bound by name from the layout.
    public UILabel? timeLeapCountText, medalCountText, stageCountText, honorCountText, towerCountText, sealCountText;

    protected override void OnCreated()
    {
        Events.Add(NetworkEvent.Instance.On<rs_accumulation_info>(), _ => ShowRecord());
        Events.Add(Journey.ml_change_play_stage_event, _ => ShowRecord()); // the road goes on behind it
    }

    protected override void OnEnabled()
    {
        // Draws what is already known, so that the labels are filled while the answer is on its
        // way. The listener from OnCreated draws them again when it comes.
        ShowRecord();
        Session.On_rq_accumulation_info(); // the server has last told of it at the login
    }

    void ShowRecord()
    {
        var record = Account.MyInfo;
        timeLeapCountText.SetText(Short(record.rebirthCount));
        medalCountText.SetText(Short(record.medalCount));
        stageCountText.SetNumber(record.topStageNo, "+#,##0");
        honorCountText.SetText(Short(record.honorCount));
        towerCountText.SetText(Short(record.topDGodFloorNum));
        sealCountText.SetText(Short(record.artifactCount));

        static string Short(double amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, needOnlyNaturalNum: false);
    }
}
