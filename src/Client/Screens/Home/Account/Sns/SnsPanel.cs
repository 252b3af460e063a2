using static Yorunami.Client.SNSmanager;

namespace Yorunami.Client;

/// <summary>Logs in with a social network's account, links it, or looks up the player who is bound to it.</summary>
public sealed class SnsPanel : PopupView
{
    [Wired] public Text textTittle = null!, text = null!, textWatch = null!, textBtnFb = null!, textBtnTw = null!;

    /// <summary>Runs when this panel has led to a login or a link.</summary>
    public Action? DelegateCallBack;

    private bool hasReachedAnAccount;

    private static SNSmanager Sns => SNSmanager.GetInstance();
    private static TwitterManager Twitter => TwitterManager.GetInstance();
    private static bool IsAboutAnAccount => Sns.SnsState is SnsLoginState.BAND or SnsLoginState.ISREGISTER;

    /// <summary>No network of type 1 answers here, so its button is hidden.</summary>
    public void OnFBclick() => LoginByFB();

    public void OnDescBtnEvent() => CommonWebView.OpenLink(PageLink.SnsLinking);

    public void OnTwitterClick()
    {
        UiSound.Tap();
        if (Twitter.IsUserKnown) OnTwitterLoggedIn();
        else Twitter.Login();
    }

    /// <summary>For developers: looks up a fixed account.</summary>
    public void TestFun() => CheckSNSBend(SNStype.FACE_BOOK, "12345678");

    protected override void OnOpening()
    {
        hasReachedAnAccount = false;
        var links = DataManage.GetInstance().playerData is not null && Sns.SnsState != SnsLoginState.ISREGISTER;
        textTittle.Value = LanguageManager.Get(links ? "liandongSNSzhanghao" : "dengluSNSzhanghao");
        text.Value = LanguageManager.Get(links ? "liandongSNSDesc" : "dengluSNSDesc");
        textBtnFb.Value = LanguageManager.Get(links ? "facebookliandong" : "facebookdenglu");
        textBtnTw.Value = LanguageManager.Get(links ? "twitterliandong" : "twitterdenglu");
        textWatch.Value = LanguageManager.Get("liandongqianqingyueduxiangxi");
        Listen(EngineEventType.TWITTER_LOGGED_IN, OnTwitterLoggedIn);
        Listen(EngineEventType.FACE_BOOK_LOGGED_IN, OnFaceBookLoggedIn);
    }

    // However the way here was broken off: the next registration would carry what was typed, right or wrong.
    protected override void OnClosing()
    {
        if (!hasReachedAnAccount) Twitter.Forget();
    }

    private static void LoginByFB() => Sns.curLoginType = SnsLoginType.FB;

    private static void OnFaceBookLoggedIn()
    {
        if (!IsAboutAnAccount) UnlessItCostsAnAccount(LoginByFB);
    }

    private static void UnlessItCostsAnAccount(Action logIn)
    {
        if (Cookies.GetInstance().IsNewUser()) logIn();
        else MessageBoxManage.ShowTwoButtonPopup(LanguageManager.Get("shifoufugaibendishuju"), logIn);
    }

    // The choice is recorded only now: had the player given up the login, the next registration would carry it.
    private void OnTwitterLoggedIn()
    {
        Sns.curLoginType = SnsLoginType.TWITTER;
        if (IsAboutAnAccount) CheckSNSBend(SNStype.TWITTER, Twitter.twitterUserId);
        else UnlessItCostsAnAccount(LoginByTwitter);
    }

    private void LoginByTwitter() => LoginApi(SnsLoginType.TWITTER, Twitter.twitterUserId);

    private void LoginApi(SnsLoginType snsLoginType, string snsID) =>
        this.Ask<LoginAPI>(login => login.RequestLogin(snsLoginType, snsID)).Then(delegateFun).Refused(Twitter.Forget);

    private void delegateFun()
    {
        DelegateCallBack?.Invoke();
        hasReachedAnAccount = true;
        Close();
    }

    private void CheckSNSBend(int snsType, string snsId) =>
        this.Ask<CheckSNSApi>(request => request.Request(snsType, snsId))
            .Then(CheckSNSBendCallBackFun).Refused(Twitter.Forget);

    private void CheckSNSBendCallBackFun(CheckSNSApi answer)
    {
        if (DataManage.GetInstance().otherPlayerData is not null)
        {
            Twitter.Forget();
            InstantiateController.Open<SNSCheckPanel>(PrefabPaths.SETTING_SNS_CHECK_PANEL, panel => panel.Account = answer.Asked);
        }
        else if (Sns.SnsState == SnsLoginState.ISREGISTER)
        {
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
