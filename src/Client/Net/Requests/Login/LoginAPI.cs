namespace Yorunami.Client;

/// <summary>Logs the player in, at the start and after each reconnection.</summary>
public sealed class LoginAPI : ServiceAPI
{
    /// <summary>The id of the player's guild before a reconnection, or 0 if they were in none. It is null at the start.</summary>
    private int? guildBefore;

    /// <summary>Whether this follows a reconnection. The game then goes on where it was, even in a fight.</summary>
    private static bool IsResumed => DataManage.GetInstance().playerData is not null;

    /// <summary>
    /// The number that the server has given to the account's last game in this profile, or "". By it the server knows whether the
    /// account has been played in another profile since.
    /// </summary>
    private static string Game
    {
        get => Preferences.GetText($"game{CachedPlayerId}");
        set => Preferences.SetText($"game{CachedPlayerId}", value);
    }

    /// <summary>Ends the game because the account is being played in another one.</summary>
    public static void EndGame()
    {
        // Without this number, the next login drops the edits that weren't saved here. They would overwrite those of the other
        // game.
        Game = "";
        GameInitialization.End("gaizhanghaozaiqitadifangdenglu", Device.Quit);
    }

    // The server refuses all other requests of a new connection until the player has logged in.
    internal override int Precedence => 2;

    /// <summary>Logs in with an SNS account or, if none is given, with the account that is stored on the device.</summary>
    public void RequestLogin(SNSmanager.SnsLoginType snsLoginType = SNSmanager.SnsLoginType.EMPTY, string snsID = "")
    {
        checkNewDay = false; // A new day stops most requests, but not the login.
        isLoginSuccess = false;
        guildBefore = IsResumed ? DataManage.GetInstance().guildInfo?.societyId ?? 0 : null;
        if (snsLoginType is SNSmanager.SnsLoginType.FB or SNSmanager.SnsLoginType.TWITTER)
        {
            // In this request, the id of the SNS account stands where the account's code would otherwise be.
            Launch(ApiPaths.PLAYER_LOGIN, ("verificationCode", snsID), ("snsType", (int)snsLoginType));
            return;
        }

        var lastGame = Game;
        Launch(
            ApiPaths.PLAYER_LOGIN,
            ("verificationCode", CachedAccountCode),
            Me,
            ("isResumed", IsResumed ? true : null),
            ("game", lastGame == "" ? null : lastGame),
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
            case ApiInfoCode.PlayedElsewhere:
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

    // After a reconnection, no screen is there to let the player log in again. So the game restarts, because the server grants
    // nothing before the login.
    protected override void Refuse()
    {
        if (IsAwaited) base.Refuse();
        else GameInitialization.Restart();
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var data = DataManage.GetInstance();
        var player = DataManage.Player;
        isLoginSuccess = true;
        Game = responseModel.API_INFO.Text("game", "");

        // After a reconnection, other requests may have waited for this login.
        AskAgain();

        // On a new device, this sets the first volumes of music and effects.
        StartingVolumes.Store(keepChosen: true);

        player.historyLoginTime = responseModel.API_INFO.Long("historyLoginTime", 0);
        if (responseModel.API_INFO.Object("redWhiteReward") is { } reward && data.greetings.Awaits(Greeting.CampsResult))
        {
            data.pvpRedWhiteRewardData = new PVPRedWhiteRewardData();
            data.pvpRedWhiteRewardData.ReadData(reward);
        }

        if (responseModel.API_INFO.Array("lastDraw") is { } drawn) data.lastDraw = [.. drawn.Select(id => id.AsInt())];

        if (guildBefore is { } before) data.FollowMembership(before);

        // This may be set already, for a mission that the player has completed.
        MyPageManager.GetInstance().taskIsNew |= NewIconManager.GetInstance().IsFirstLanding();
        MyPageManager.GetInstance().shopIsNew = NewIconManager.GetInstance().ShopIsNew();
        EngineEventManager.Post(EngineEventType.LOGIN_COMPLETE_EVENT);

        GameTimeManager.GetInstance().Init();
        data.UpdateLocalNotification();
        RegisterPushToken();
        Store(player);

        // Edits of teams that are still unsaved here are older than what the player has done elsewhere.
        if (responseModel.API_INFO.Has("playedElsewhere")) UnitTeamManager.GetInstance().Draft.Drop();
        UnitTeamApi.SaveWhatWasLeft();

        var rescuedTo = responseModel.API_INFO.Long("rescuedTo", 0);
        if (rescuedTo > 0) TellOfRescue(GlobalManager.GetTime(rescuedTo));

        // Only the title screen waits for a login, and asks for this state.
        if (IsAwaited) SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.LOGINED;
    }

    private static void Store(PlayerData player)
    {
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

    // The server doesn't know the account. It isn't replaced without asking: its data folder or store may only have been moved.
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

    // The component sends the token when it starts. So each login needs a new one.
    private static void RegisterPushToken()
    {
        var bridge = SDKTool.Instance.Owner;
        bridge.Get<PushToken>()?.DestroyNow();
        bridge.Add<PushToken>();
    }
}
