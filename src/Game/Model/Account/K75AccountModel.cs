using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who the player is to the server, and what he has achieved in all his lives.</summary>
public sealed partial class K75AccountModel : K75Model
{
    public long userid;
    public string accountNum = "000000000";
    public string nickName = "DefultNM";

    public readonly Handlers Receive_ChangeNickName_Success_Event = new(), Receive_Use_Coupon_Success_Event = new();

    // Why not, and what was asked for.
    public readonly Handlers<int, string> Receive_ChangeNickName_Fail_Event = new();
    public readonly Handlers<int> Receive_Use_Coupon_Fail_Event = new();

    /// <summary>Told the result and the kind of account, as <see cref="K75NetData.GetLoginType"/> has it.</summary>
    public readonly Handlers<int, int> Receive_SetSNSAccount_Success_Event = new(), Receive_SetSNSAccount_Fail_Event = new();

    public bool kHaveNickName { get; private set; }
    public MyInfoData MyInfo { get; } = new();

    /// <summary>Whether the player has been asked for a review.</summary>
    public bool isReviewedUser { get; private set; }

    public void SetAccountInfo(rs_open_session answer)
    {
        var identity = K75NetData.Instant;
        accountNum = identity.Decipher(answer.memberno);
        _ = long.TryParse(identity.Decipher(answer.userid), CultureInfo.InvariantCulture, out userid);
        (nickName, kHaveNickName) = (answer.nickname, answer.nickname != "");
    }

    public void Net_rs_change_nickname(rs_change_nickname answer)
    {
        if (answer.result != 0)
        {
            Receive_ChangeNickName_Fail_Event.Call(this, answer.result, answer.nickname);
            return;
        }
        (nickName, kHaveNickName) = (answer.nickname, true);
        Receive_ChangeNickName_Success_Event.Call(this);
    }

    /// <summary>The progress is kept under an account that the player has elsewhere.</summary>
    public void Net_rs_set_sns_account(rs_set_sns_account answer)
    {
        if (answer.result != 0 || answer.snsType is not (1 or 2))
        {
            Receive_SetSNSAccount_Fail_Event.Call(this, answer.result, answer.snsType);
            return;
        }
        K75NetData.Instant.Link(answer.snsType, answer.snskey);
        Receive_SetSNSAccount_Success_Event.Call(this, answer.result, answer.snsType);
    }

    public void Net_rs_use_coupon(rs_use_coupon answer)
    {
        if (answer.result == 0) Receive_Use_Coupon_Success_Event.Call(this);
        else Receive_Use_Coupon_Fail_Event.Call(this, answer.result);
    }

    public void Net_rs_accumulation_info(rs_accumulation_info answer)
    {
        (MyInfo.rebirthCount, MyInfo.topStageNo, MyInfo.topDGodFloorNum) = (answer.rebirthcount, answer.topstageno, answer.topdestroyfloorno);
        (MyInfo.medalCount, MyInfo.honorCount, MyInfo.artifactCount) = (answer.medalcount, answer.honorcoin, answer.artifactcount);
    }

    public void OnEventChangeStage(int stage)
    {
        if (stage <= MyInfo.topStageNo) return;
        FirebaseWrap.StageAchievementNo(MyInfo.topStageNo, stage);
        MyInfo.topStageNo = stage;
    }

    /// <summary>Whether the hero has just reached a level at which a content player may be asked for a review.</summary>
    public bool IsNeedStateReview(int heroLevel) =>
        !isReviewedUser && heroLevel >= K75PAM.Instant.UserStoreReviewMinLevel && heroLevel is (6 or 8 or 10 or 15 or 20);

    public void SetReviewState(bool reviewed) => isReviewedUser = reviewed;
}

/// <summary>The player's records.</summary>
public sealed class MyInfoData
{
    public int rebirthCount, topStageNo, topDGodFloorNum;
    public double medalCount, honorCount, artifactCount;
}
