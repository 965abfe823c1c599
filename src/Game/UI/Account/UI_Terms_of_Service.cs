using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Asks a new player to agree to what the game needs, and whether it may send him news. It closes by itself: the title goes
/// on once the agreement is stored.
/// </summary>
public sealed class UI_Terms_of_Service : Component, AndroidKeyReceiver
{
    public const string AcceptedKey = "Terms";
    const float Wait_Confirm = 0.5f;

    // Bound from the layout; the arrays in the order service, privacy, news.
    public Node? Terms_Simple;
    public TermsDetail? Terms_Detail;
    public UIButton? exitButton;
    public UISprite[] icons = [];
    public UIButton[] details = [];

    bool mSAAgree, mPPAgree, mPSAgree;

    public void OnClick_SAAgree_Button()
    {
        if (mSAAgree) return;
        mSAAgree = true;
        PSAgree(true);
        Chack_Agreemnet();
    }

    public void OnClick_PPAgree_Button()
    {
        mPPAgree = true;
        Chack_Agreemnet();
    }

    public void OnClick_PSAgree_Button()
    {
        mPSAgree = !mPSAgree;
        PSAgree_Night(mPSAgree);
        Chack_Agreemnet();
    }

    /// <summary>Agrees to what is required. News at night stay as they were chosen.</summary>
    public void OnClick_Agree_Button()
    {
        mSAAgree = mPPAgree = true;
        PSAgree_Night(mPSAgree);
        Progress_NextStep();
    }

    public void OnClick_AllAgree_Button()
    {
        mSAAgree = mPPAgree = mPSAgree = true;
        PSAgree(true);
        PSAgree_Night(true);
        Progress_NextStep();
    }

    public void OnClick_Detail_Button()
    {
        Terms_Detail!.Open(Array.IndexOf(details, UIButton.Current));
        Terms_Simple.Show(false);
    }

    public void Close_Trem_Detail()
    {
        Terms_Detail.Show(false);
        Terms_Simple.Show();
    }

    protected override void OnCreated() => exitButton.OnClick(Close_Trem_Detail);

    protected override void OnEnabled()
    {
        mSAAgree = mPPAgree = mPSAgree = false;
        Close_Trem_Detail();
        Chack_Agreemnet();
        AndroidKey.Instant.Register(this);
    }

    protected override void OnDisabled() => AndroidKey.Instant.Unregister(this);

    /// <summary>Whoever reads comes back to the agreement.</summary>
    bool AndroidKeyReceiver.PushedAndroidBackButton()
    {
        if (Terms_Detail is not { Node.IsActive: true }) return false;
        Close_Trem_Detail();
        return true;
    }

    static void PSAgree(bool value)
    {
        Account.Set_Mute_Push(value);
        Session.ChangePushAlarmSetting(value);
    }

    static void PSAgree_Night(bool value)
    {
        Account.Set_Mute_Push_Night(value);
        Session.On_rq_push_nightblock(value);
    }

    void Chack_Agreemnet()
    {
        foreach (var (icon, isAgreed) in icons.Zip((bool[])[mSAAgree, mPPAgree, mPSAgree])) icon.SpriteName = isAgreed ? "check-on" : "check-off";
    }

    /// <summary>Lets the player see his ticks before it goes on.</summary>
    void Progress_NextStep()
    {
        Chack_Agreemnet();
        After(Wait_Confirm, () => Host.Preferences.Set(AcceptedKey, true));
    }
}
