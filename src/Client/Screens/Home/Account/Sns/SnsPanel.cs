using static Yorunami.Client.SNSmanager;

namespace Yorunami.Client;

/// <summary>
/// A popup in which the player chooses a social network where they have an account. <see cref="SNSmanager.SnsState"/> says what
/// the account is for: with <see cref="SnsLoginState.BAND"/> it is linked to the present player, with
/// <see cref="SnsLoginState.ISREGISTER"/> the game looks up to which player it belongs, and otherwise the player logs in with it.
/// </summary>
public sealed class SnsPanel : PopupView
{
    [Wired] public Text textTittle = null!, text = null!, textWatch = null!, textBtnFb = null!, textBtnTw = null!;

    /// <summary>Called after the player has logged in or linked the account.</summary>
    public Action? DelegateCallBack;

    private bool isLoggedInOrLinked;

    private static SNSmanager Sns => SNSmanager.GetInstance();
    private static TwitterManager Twitter => TwitterManager.GetInstance();

    private static bool IsLinkingOrLookingUp => Sns.SnsState is SnsLoginState.BAND or SnsLoginState.ISREGISTER;

    /// <summary>Called by a button that is hidden, because the game has no such network.</summary>
    public void OnFBclick() => LoginByFB();

    public void OnDescBtnEvent() => CommonWebView.OpenLink(PageLink.SnsLinking);

    public void OnTwitterClick()
    {
        UiSound.Tap();
        if (Twitter.IsUserKnown) OnTwitterLoggedIn();
        else Twitter.Login();
    }

    public void TestFun() => CheckSNSBend(SNStype.FACE_BOOK, "12345678");

    protected override void OnOpening()
    {
        isLoggedInOrLinked = false;

        // Before the login there is no player to link. After it, this popup is opened only to link an account or to look one up.
        var isLinking = DataManage.GetInstance().playerData is not null && Sns.SnsState != SnsLoginState.ISREGISTER;
        textTittle.Value = LanguageManager.Get(isLinking ? "liandongSNSzhanghao" : "dengluSNSzhanghao");
        text.Value = LanguageManager.Get(isLinking ? "liandongSNSDesc" : "dengluSNSDesc");
        textBtnFb.Value = LanguageManager.Get(isLinking ? "facebookliandong" : "facebookdenglu");
        textBtnTw.Value = LanguageManager.Get(isLinking ? "twitterliandong" : "twitterdenglu");
        textWatch.Value = LanguageManager.Get("liandongqianqingyueduxiangxi");
        Listen(EngineEventType.TWITTER_LOGGED_IN, OnTwitterLoggedIn);
        Listen(EngineEventType.FACE_BOOK_LOGGED_IN, OnFaceBookLoggedIn);
    }

    protected override void OnClosing()
    {
        // The player may have logged in to the network without logging in to the game or linking the account. If the game still
        // remembered this account, RegisterUI would link the next new player to it.
        if (!isLoggedInOrLinked) Twitter.Forget();
    }

    private static void LoginByFB() => Sns.curLoginType = SnsLoginType.FB;

    private static void OnFaceBookLoggedIn()
    {
        if (!IsLinkingOrLookingUp) LogInWithConsent(LoginByFB);
    }

    // If the device has an account already, the player is first asked whether to replace it.
    private static void LogInWithConsent(Action logIn)
    {
        if (Cookies.GetInstance().IsNewUser()) logIn();
        else MessageBoxManage.ShowTwoButtonPopup(LanguageManager.Get("shifoufugaibendishuju"), logIn);
    }

    private void OnTwitterLoggedIn()
    {
        Sns.curLoginType = SnsLoginType.TWITTER;
        if (IsLinkingOrLookingUp) CheckSNSBend(SNStype.TWITTER, Twitter.twitterUserId);
        else LogInWithConsent(LoginByTwitter);
    }

    private void LoginByTwitter() => LoginApi(SnsLoginType.TWITTER, Twitter.twitterUserId);

    private void LoginApi(SnsLoginType snsLoginType, string snsID) =>
        this.Ask<LoginAPI>(login => login.RequestLogin(snsLoginType, snsID)).Then(delegateFun).Refused(Twitter.Forget);

    private void delegateFun()
    {
        DelegateCallBack?.Invoke();
        isLoggedInOrLinked = true;
        Close();
    }

    private void CheckSNSBend(int snsType, string snsId) =>
        this.Ask<CheckSNSApi>(request => request.Request(snsType, snsId))
            .Then(CheckSNSBendCallBackFun).Refused(Twitter.Forget);

    private void CheckSNSBendCallBackFun(CheckSNSApi answer)
    {
        if (DataManage.GetInstance().otherPlayerData is not null)
        {
            // The account already belongs to a player, so it can't be linked to another one. But that player can be played here.
            Twitter.Forget();
            InstantiateController.Open<SNSCheckPanel>(PrefabPaths.SETTING_SNS_CHECK_PANEL, panel => panel.Account = answer.Asked);
        }
        else if (Sns.SnsState == SnsLoginState.ISREGISTER)
        {
            // The player was looking for the account's player, and there is none.
            Twitter.Forget();
            MessageBoxManage.Tell("meiyouyouxishujuqinquerenzhanhaoxinni");
        }
        else if (Sns.curLoginType == SnsLoginType.TWITTER)
        {
            Bind(DataManage.Player);
        }
    }

    private void Bind(PlayerData player) => this
        .Ask<BindSNSApi>(link => link.Request(player.playerId, SNStype.TWITTER, Twitter.twitterUserId, player.snsIconUrl))
        .Then(delegateFun).Refused(Twitter.Forget);
}
