namespace Yorunami.Client;

public sealed class LoginAPI : ServiceAPI
{
    private int? guildBefore;

    /// <summary>The game goes on where it was when its line broke, also in a fight.</summary>
    private static bool IsResumed => DataManage.GetInstance().playerData is not null;

    /// <summary>The number of the account's last game in this profile. A higher one was played elsewhere.</summary>
    private static string Game
    {
        get => Preferences.GetText($"game{CachedPlayerId}");
        set => Preferences.SetText($"game{CachedPlayerId}", value);
    }

    /// <summary>The account is played elsewhere by now. What is still unsaved here is not to come after that.</summary>
    public static void EndGame()
    {
        Game = "";
        GameInitialization.End("gaizhanghaozaiqitadifangdenglu", Device.Quit);
    }

    // On a new connection the server knows nobody before the login.
    internal override int Precedence => 2;

    /// <summary>Without an SNS account, the cached account logs in.</summary>
    public void RequestLogin(SNSmanager.SnsLoginType snsLoginType = SNSmanager.SnsLoginType.EMPTY, string snsID = "")
    {
        checkNewDay = false;
        isLoginSuccess = false;
        guildBefore = IsResumed ? DataManage.GetInstance().guildInfo?.societyId ?? 0 : null;
        if (snsLoginType is SNSmanager.SnsLoginType.FB or SNSmanager.SnsLoginType.TWITTER)
        {
            Launch(ApiPaths.PLAYER_LOGIN, ("verificationCode", snsID), ("snsType", (int)snsLoginType));
            return;
        }

        Launch(
            ApiPaths.PLAYER_LOGIN, ("verificationCode", CachedAccountCode), Me, ("isResumed", IsResumed ? true : null),
            ("game", Game is { Length: > 0 } game ? game : null), FightResult.StillToCome);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        switch (responseModel.code)
        {
            case ApiInfoCode.CODE_098:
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

    // Nobody stands behind an automatic login to ask again, and without it nothing else is served.
    protected override void Refuse()
    {
        if (IsAwaited) base.Refuse();
        else GameInitialization.Restart();
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var (data, player) = (DataManage.GetInstance(), DataManage.Player);
        isLoginSuccess = true;
        Game = responseModel.API_INFO.Text("game", "");
        AskAgain();
        StartingVolumes.Store(keepChosen: true);
        player.historyLoginTime = responseModel.API_INFO.Long("historyLoginTime", 0);
        if (responseModel.API_INFO.Object("redWhiteReward") is { } reward && data.greetings.Awaits(Greeting.CampsResult))
        {
            data.pvpRedWhiteRewardData = new PVPRedWhiteRewardData();
            data.pvpRedWhiteRewardData.ReadData(reward);
        }

        if (responseModel.API_INFO.Array("lastDraw") is { } drawn) data.lastDraw = [.. drawn.Select(id => id.AsInt())];

        if (guildBefore is { } before) data.FollowMembership(before);
        MyPageManager.GetInstance().taskIsNew |= NewIconManager.GetInstance().IsFirstLanding();
        MyPageManager.GetInstance().shopIsNew = NewIconManager.GetInstance().ShopIsNew();
        EngineEventManager.Post(EngineEventType.LOGIN_COMPLETE_EVENT);

        GameTimeManager.GetInstance().Init();
        data.UpdateLocalNotification();
        RegisterPushToken();
        Store(player);
        if (responseModel.API_INFO.Has("playedElsewhere")) UnitTeamManager.GetInstance().Draft.Drop();
        UnitTeamApi.SaveWhatWasLeft();
        if (responseModel.API_INFO.Long("rescuedTo", 0) is > 0 and var time) TellOfRescue(GlobalManager.GetTime(time));
        if (IsAwaited) SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.LOGINED;
    }

    private static void Store(PlayerData player)
    {
        Preferences.SetText(Cookies.PlayerIdKey, $"{player.playerId}");
        Preferences.SetText(PlayerID.VerificationCode, AccountCode.Protect(player.verificationCode));
        Cookies.GetInstance().CreateUserLocalCache(player.playerId, player.verificationCode);
        Cookies.GetInstance().WriteInData(Cookies.TutorialKey, $"{player.tutorialStep}");
    }

    private static void TellOfRescue(DateTime time)
    {
        var box = MessageBoxData.Unavoidable(string.Format(LanguageManager.Get("rescuedTo"), $"{time:M月d日 H:mm}"), () => { });
        box.isService = true;
        box.Show();
    }

    // The account may yet come back, with a data folder that was moved or a store that was deleted.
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

    private static void RegisterPushToken()
    {
        var bridge = SDKTool.Instance.Owner;
        bridge.Get<PushToken>()?.DestroyNow();
        bridge.Add<PushToken>();
    }
}
