namespace Yorunami.Client;

/// <summary>Logs the player in, at the start and after each reconnection.</summary>
public sealed class LoginAPI : ServiceAPI
{
    // The id of the player's guild before a reconnection, or 0 if they were in none. It is null at the start.
    private int? guildBefore;

    private static bool IsAfterReconnection => DataManage.GetInstance().playerData is not null;

    // Whether the popup for SNS accounts sends this login. No other login has a step that follows it.
    private bool IsSentByPopup => HasStepWhenGranted;

    // The number that the server has given to the account's last session in this profile, or "". By this number the server knows
    // whether the account was played in another profile since.
    private static string LastSessionNumber
    {
        get => Preferences.GetText($"game{SendingAccount.PlayerId}");
        set => Preferences.SetText($"game{SendingAccount.PlayerId}", value);
    }

    /// <summary>Ends the game because the account is being played in another one.</summary>
    public static void EndGame()
    {
        // The other game may have edited the teams, so this game's unsaved edits must not be sent any more. Without the
        // session's number, the server answers the next login with "playedElsewhere", and the edits are dropped.
        LastSessionNumber = "";
        GameInitialization.End("gaizhanghaozaiqitadifangdenglu", Device.Quit);
    }

    // Until the player has logged in, the server refuses all other requests of a new connection. So the login is sent first.
    internal override Urgency Urgency => Urgency.Login;

    /// <summary>Logs in with an SNS account or, if none is given, with the account that is stored on the device.</summary>
    public void RequestLogin(SNSmanager.SnsLoginType snsLoginType = SNSmanager.SnsLoginType.EMPTY, string snsID = "")
    {
        checkNewDay = false;
        isLoginSuccess = false;
        guildBefore = IsAfterReconnection ? DataManage.GetInstance().guildInfo?.societyId ?? 0 : null;
        if (snsLoginType is SNSmanager.SnsLoginType.FB or SNSmanager.SnsLoginType.TWITTER)
        {
            // In this request, the id of the SNS account stands where the account's code would otherwise be.
            Launch(ApiPaths.PLAYER_LOGIN, ("verificationCode", snsID), ("snsType", (int)snsLoginType));
            return;
        }

        var lastSession = LastSessionNumber;
        Launch(
            ApiPaths.PLAYER_LOGIN,
            ("verificationCode", SendingAccount.SecretCode),
            Me,
            ("isResumed", IsAfterReconnection ? true : null),
            ("game", lastSession == "" ? null : lastSession),
            FightResult.UnreportedFights);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        switch (responseModel.code)
        {
            case ApiInfoCode.CODE_098:
                // No player belongs to this SNS account yet, so the title screen goes on with a registration.
                SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.REGISTER;
                GoOn();
                break;
            case ApiInfoCode.NewerLogin:
                EndGame();
                break;
            case ApiInfoCode.UnknownAccount:
                OfferFreshStart();
                break;
            default:
                base.APIInfoCodeCheck(responseModel);
                break;
        }
    }

    // The popup deals with a refusal itself. After any other refused login the game restarts, because the server would refuse all
    // other requests too.
    protected override void Refuse()
    {
        if (IsSentByPopup) base.Refuse();
        else GameInitialization.Restart();
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var data = DataManage.GetInstance();
        var player = DataManage.Player;
        isLoginSuccess = true;
        LastSessionNumber = responseModel.API_INFO.Text("game", "");

        SentRequests.AskAgain();
        StartingVolumes.Store(keepChosen: true); // A new device has no volumes yet.

        player.historyLoginTime = responseModel.API_INFO.Long("historyLoginTime", 0);
        if (responseModel.API_INFO.Object("redWhiteReward") is { } reward && data.greetings.Awaits(Greeting.CampsResult))
        {
            data.pvpRedWhiteRewardData = new PVPRedWhiteRewardData();
            data.pvpRedWhiteRewardData.ReadData(reward);
        }

        if (responseModel.API_INFO.Array("lastDraw") is { } drawn) data.lastDraw = [.. drawn.Select(id => id.AsInt())];

        // While the connection was lost, the player may have joined or left a guild.
        if (guildBefore is { } before) data.FollowMembership(before);

        // The first login of a day brings new missions. The mark may already be there for a completed mission.
        MyPageManager.GetInstance().taskIsNew |= NewIconManager.GetInstance().IsFirstLanding();
        MyPageManager.GetInstance().shopIsNew = NewIconManager.GetInstance().ShopIsNew();
        EngineEventManager.Post(EngineEventType.LOGIN_COMPLETE_EVENT);

        GameTimeManager.GetInstance().Init();
        data.UpdateLocalNotification();
        RegisterPushToken();
        Store(player);

        // If the player has played in another profile, the unsaved edits of teams are out of date here.
        if (responseModel.API_INFO.Has("playedElsewhere")) UnitTeamManager.GetInstance().Draft.DiscardEdits();
        UnitTeamApi.SaveWhatWasLeft();

        var rescuedTo = responseModel.API_INFO.Long("rescuedTo", 0);
        if (rescuedTo > 0) TellOfRescue(GlobalManager.GetTime(rescuedTo));

        // This state tells the title screen that no other login is needed.
        if (IsSentByPopup) SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.LOGINED;
    }

    private static void Store(PlayerData player)
    {
        // The preferences have a spare copy of the account, in case the file of the cookies is lost. Cookies encrypts the code by
        // itself.
        Preferences.SetText(Cookies.PlayerIdKey, $"{player.playerId}");
        Preferences.SetText(PlayerID.VerificationCode, AccountCode.Protect(player.verificationCode));
        Cookies.GetInstance().CreateUserLocalCache(player.playerId, player.verificationCode);
        Cookies.GetInstance().WriteInData(Cookies.TutorialKey, $"{player.tutorialStep}");
    }

    // Tells the player that the server's store was damaged, and that it had to return to a copy from the given time.
    private static void TellOfRescue(DateTime time)
    {
        var box = MessageBoxData.Unavoidable(string.Format(LanguageManager.Get("rescuedTo"), $"{time:M月d日 H:mm}"), () => { });
        box.isService = true;
        box.Show();
    }

    // The server doesn't know the account, perhaps only because its data folder or store was moved. So the player is asked before
    // a new account replaces the old one.
    private void OfferFreshStart() => new MessageBoxData
    {
        title = LanguageManager.Get("zhuyi"),
        msg = LanguageManager.Get(ApiInfoCode.UnknownAccount),
        enterLabel = LanguageManager.Get("freshStart"),
        enterCallBack = RestartAppToRegist,
        cancelLabel = LanguageManager.Get("backToTitle"),
        cancelCallBack = GameInitialization.Restart,
        isDanger = true,
    }.Show();

    // A PushToken component sends the token only when it starts. So each login replaces the component by a new one.
    private static void RegisterPushToken()
    {
        var bridge = SDKTool.Instance.Owner;
        bridge.Get<PushToken>()?.DestroyNow();
        bridge.Add<PushToken>();
    }
}
