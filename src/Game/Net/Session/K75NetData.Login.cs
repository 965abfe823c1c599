using Hourgate.Engine;

namespace Hourgate.Game;

// The way from the server's greeting to an open session. Every connection takes it.
public sealed partial class K75NetData
{
    const float Opaque = 1;

    /// <summary>Seconds until a list of updates that couldn't be read is asked for anew.</summary>
    const float PatchPause = 3;

    GenericPopup? question;

    /// <summary>Whether the server no longer takes this client.</summary>
    public bool forceUpdate { get; private set; }

    void HearLogin()
    {
        Hear<rs_welcome>(Net_rs_welcome);
        Hear<rs_check_device_registered_v2>(Net_rs_check_device_registered);
        Hear<rs_register_device>(answer => UseDevice(answer.deviceid));
        Hear<rs_use_device_registered_v2>(Net_rs_use_device_registered);
        Hear<rs_version>(Net_rs_version);
        Hear<rs_check_unregister_account>(Net_rs_check_unregister_account);
        Hear<rs_open_session>(Net_rs_open_session);
        Hear<rs_login_complete>(Net_rs_login_complete);
        Hear<rs_under_maintenance>(Net_rs_under_maintenance);
        Hear<rs_unregister_game>(Net_rs_unregister_game);
        Hear<rs_set_sns_account>(answer => Account.Net_rs_set_sns_account(answer));
        // The next connection asks anew. Answered before its greeting, the question would be one that its server can't read.
        heard.Add(Session.EventDisconnected, () => question.OrNone()?.RemoveView());
    }

    void Net_rs_welcome(rs_welcome greeting)
    {
        SetHandShakeKey(greeting.key[0], greeting.key[1]);
        if (Session.IsFirstConnect) FindPlace();
        // The title hasn't come to the patch yet, or is at it; any other client may be behind by now.
        if (IsTitle && TitleScene.Instant is not { IsPatched: true }) Session.On_rq_check_device_registered();
        else CheckPatch();
    }

    void CheckPatch()
    {
        var connection = Session.ConnectCount;
        ABDownManager.Instant.CheckManifestRenew(state =>
        {
            if (!Session.isConnected || Session.ConnectCount != connection) return; // the next greeting begins anew
            if (state == PatchState.Failed)
            {
                var box = question = question.OrNone() ?? Popups.AddMsgBoxOk(CheckPatch, K75Text.Get("186003"), K75Text.Get("186005"));
                // Nobody may be there to tap it.
                After(PatchPause, () => { if (box.Exists()) CheckPatch(); });
                return;
            }
            question.OrNone()?.RemoveView();
            if (state == PatchState.Current && !ABDownManager.Instant.IsBehind) Session.On_rq_check_device_registered();
            else question = Popups.AddMsgBoxOk(Host.Restart, K75Text.Get("186020"), K75Text.Get("186021"));
        });
    }

    void Net_rs_check_device_registered(rs_check_device_registered_v2 found)
    {
        if (TriesOtherPlace(found))
        {
            Session.On_rq_check_device_registered();
            return;
        }
        RestoreSessionKey = found.snskey;
        if (found.deviceids.Count == 0) Session.On_rq_register_device(); else Session.On_rq_use_device_registered(found);
        (RegCount, MaxCount) = (found.regcount, found.maxcount);
    }

    void Net_rs_use_device_registered(rs_use_device_registered_v2 answer)
    {
        RestoreSessionKey = answer.snskey;
        (RegCount, MaxCount) = (answer.regcount, answer.maxcount);
        UseDevice(answer.deviceid);
    }

    void UseDevice(List<sbyte> deviceId)
    {
        if (deviceId.Count > 0) RegisterDeviceID(deviceId);
        // The server had an error. It still knows the last one; a stranger it would refuse, and whoever has yet to say who he is would begin anew.
        if ((deviceId.Count == 0 || MaxCount == 0) && (Stored(DeviceKey) == "" || !IsLogined))
        {
            OfferRetry((int)PACKET_RESULT.eFAIL, Session.On_rq_check_device_registered);
            return;
        }
        if (IsTitle) Session.On_rq_check_version();
        else if (IsLogined) Session.On_rq_open_session();
    }

    void Net_rs_version(rs_version version)
    {
        var (setting, oldest, server) = (PlayerSetting.Instant, Named(0), Named(1));
        var mine = (setting.MajorVersion, setting.MinorVersion);
        forceUpdate = version.forceupdate != 0 || mine.CompareTo(oldest) < 0;
        if (forceUpdate) question = Popups.AddMsgBoxOk(GetUpdate, K75Text.Get("186008"), K75Text.Get("186009"));
        // Some servers don't say what they are.
        else if (server != default && mine.CompareTo(server) > 0) question = Popups.AddMsgBoxOk(Host.Quit, K75Text.Get(setting.Server.IsOwn ? "server.older" : "server.behind", Text(server), Text(mine)), K75Text.Get("186013"));
        else if (!loginReady) TitleScene.Instant?.ConnectProcessComplete();

        (int, int) Named(int place) => (version.clientMajorVer.ElementAtOrDefault(place), version.clientMinorVer.ElementAtOrDefault(place));
        static string Text((int Major, int Minor) one) => $"{one.Major}.{one.Minor}";
    }

    /// <summary>Leads the player to a newer client, which can't take the place of this one while it runs.</summary>
    public void GetUpdate()
    {
        if (!ServerPages.Open("help", then: Host.Quit)) After(PopupManager.DEFAULT_TOAST_TIME, Host.Quit); // once he has read that there is no page
    }

    void Net_rs_check_unregister_account(rs_check_unregister_account answer)
    {
        var title = TitleScene.Instant;
        // The account is as good as before: only this question wasn't answered.
        if (answer.result != 0) OfferRetry(answer.result, () => TitleScene.Instant?.LoginReady());
        else if (answer.remaintime >= 1) title?.CheckRegisterAccountPopup(true, answer.remaintime);
        else if (GetLoginType() == 0 && title is { IsGuestRestoreStep: true }) OfferRestore();
        else Session.On_rq_open_session();
    }

    /// <summary>A guest has played on this device before: does he go on, or begin anew?</summary>
    void OfferRestore()
    {
        if (RegCount < MaxCount) OfferLastGame(Begin);
        else question = Popups.AddMsgBoxOkCancel(Restore, ForgetAndQuit, $"{K75Text.Get("186024")}\n({DevicesLeft}/{MaxCount})", K75Text.Get("186015"), K75Text.Get("186013"), bgAlpha: PopupManager.ClearBg);

        void Begin()
        {
            UnRegisterSessionID();
            Session.On_rq_open_session();
        }
    }

    /// <summary>Asks whether the player goes on with the game that was the last to open on this device. Who leaves a guest's loses it for good.</summary>
    /// <param name="opensOther">Whether he most likely leaves it for another that he has, not for a new one.</param>
    public void OfferLastGame(Action leave, bool opensOther = false)
    {
        var (text, other) = opensOther ? (K75Text.Get("title.login.last"), "title.login.own") : (K75Text.Get("186014", DevicesLeft, MaxCount), "186016");
        question = Popups.AddMsgBoxOkCancel(Restore, leave, text, K75Text.Get("186015"), K75Text.Get(other), bgAlpha: PopupManager.ClearBg);
        question?.BackAccepts = true;
    }

    int DevicesLeft => Math.Max(MaxCount - RegCount, 0);

    void Restore()
    {
        SetLoginType(0);
        RestoreSessionID();
        Session.On_rq_open_session();
    }

    void Net_rs_open_session(rs_open_session answer)
    {
        if (answer.result == 255)
        {
            if (TryOtherName())
            {
                Session.On_rq_open_session();
                return;
            }
            question = Popups.AddMsgBoxOk(ForgetAndQuit, K75Text.Get("186022"), K75Text.Get("185106"), bgAlpha: Opaque);
            return;
        }
        if (answer.result != 0)
        {
            OfferRetry(answer.result, Session.On_rq_open_session); // without a session nothing would ever be answered
            return;
        }
        triesOtherName = false;
        SetLoginType(GetLoginType()); // it is no longer new
        var flags = (SessionFlags)answer.flags;
        Guild.SetMyGuildSerial(answer.guildserial);
        Journey.OpenSessionDeviceChanged(flags.HasFlag(SessionFlags.ComesFromOtherDevice));
        Account.SetReviewState(flags.HasFlag(SessionFlags.HasReviewed));
        Models.mlAttendance.Set_Receive_WelcomBonus(flags.HasFlag(SessionFlags.HasWelcomePack));
        Models.mlStory.Set_Receive_WelcomeStoryGuide(flags.HasFlag(SessionFlags.HasStoryGuide));
        if (Session.IsFirstConnect)
        {
            if (answer.snskey.Count > 0) RegisterSessionID(answer.snskey);
            Account.SetAccountInfo(answer);
        }
        // The line may have been lost between a new name and its answer.
        else if (answer.nickname != Account.nickName) Account.Net_rs_change_nickname(new() { nickname = answer.nickname });
        Session.Socket.SendNoSendedPacket();
    }

    void OfferRetry(int result, Action again) => question = Popups.AddMsgBoxOk(again, PacketResults.Text(result), K75Text.Get("410506"));

    void Net_rs_login_complete(rs_login_complete _)
    {
        loginReady = true;
        if (Here != "") Host.Preferences.SetLasting(LastKey, Here); // at home he may only have looked where his friends were gone
        Journey.isMaintenanceMessage = false; // whoever lets players in isn't closed
        if (!Models.loadComplete) Models.ResourceLoadCompleteNotify();
        Popups.SetLoading(false);
        Session.TellDecisions();
        AskForNews();
    }

    /// <summary>What the server tells only when asked, and who this device is.</summary>
    void AskForNews()
    {
        Session.ChangePushAlarmSetting(Account.kPushAlarm);
        Session.On_rq_push_nightblock(Account.kPushAlarm_Night);
        Session.On_rq_inappcode();
        Session.On_rq_dgod_info();
        Session.On_rq_dst_weekresult();
        Session.On_rq_dungeon_data();
        Session.On_rq_city_safebox_count(-1);
        Session.On_rq_set_device_info();
        Session.On_rq_accumulation_info(); // before the pay for an absence, whose popup tells how far he has ever come
        Session.On_rq_offline_reward();
        Session.On_rq_dungeon_status();
        AskAboutGuild();
        if (Guild.IsMyUserInGuild) Session.On_rq_guild_buff_list();
        Session.On_rq_guildraid_donation_list();
        Session.On_rq_guildraid_tickettimer();
        Session.On_rq_rune_list();
        Session.On_rq_currency_data(CurrencyType.PT_CHEST_KEY_TIME);
    }

    void Net_rs_under_maintenance(rs_under_maintenance notice)
    {
        if (Popups.FindMaintenancePopup() != null) return;
        Popups.AddMsgBoxMaintenacne(Host.Quit, Session.ReConnect)?.SetMaintenaceInfo(
            notice.starttime > 0, K75Text.Get(notice.message),
            K75Text.Get("410504", GeneralUtils.GetLocalDateToString(notice.starttime), GeneralUtils.GetLocalDateToString(notice.endtime)),
            AGSceneManager.Instant.CurrScene != SceneType.LobbyScene);
    }

    void Net_rs_unregister_game(rs_unregister_game answer)
    {
        if (!PacketResults.Succeeds(answer.result)) return;
        UnRegisterSessionID(); // another connection would take the account back
        if (Popups.AddMsgBoxOk(LogOutAndQuit, K75Text.Get("181024"), K75Text.Get("185106"), playEndAnimation: false) == null) LogOutAndQuit();
    }

    /// <summary>Leaves nothing of the player on this device. On somebody else's server that is what he has there; all else isn't its business.</summary>
    public void LogOutAndQuit()
    {
        if (IsAtHome)
        {
            Host.Services.Account.SignOut();
            Host.Services.Forum.Account.SignOut();
        }
        Host.Preferences.DeleteAll(At(""));
        Host.Quit();
    }

    /// <summary>Leaves this game for that of an account, which most likely is the same player's: his options stay.</summary>
    public void GoTo(int type, string id)
    {
        UseAccount(type, id);
        Host.Restart();
    }

    /// <summary>The next start asks anew who plays.</summary>
    public void ForgetAndQuit()
    {
        Journey.ForgetStage(); // where the server begins anew, so do its numbers of players
        UnRegisterSessionID();
        Host.Quit();
    }
}
