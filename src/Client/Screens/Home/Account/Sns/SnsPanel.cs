using static Yorunami.Client.SNSmanager;

namespace Yorunami.Client;

/// <summary>
/// A popup in which the player chooses a social network. <see cref="SNSmanager.SnsState"/> says what for: to log in with an
/// account there, to link it to the present player, or to look for the player to whom it belongs.
/// </summary>
public sealed class SnsPanel : PopupView
{
    [Wired] public Text textTittle = null!, text = null!, textWatch = null!, textBtnFb = null!, textBtnTw = null!;

    /// <summary>Called when the player has logged in or has been linked.</summary>
    public Action? DelegateCallBack;

    /// <summary>Whether the player has logged in or has been linked.</summary>
    private bool hasReachedAnAccount;

    private static SNSmanager Sns => SNSmanager.GetInstance();
    private static TwitterManager Twitter => TwitterManager.GetInstance();

    /// <summary>Whether the player wants to link the account or look for its player, and not to log in.</summary>
    private static bool IsAboutAnAccount => Sns.SnsState is SnsLoginState.BAND or SnsLoginState.ISREGISTER;

    /// <summary>Called by the button for the network of type 1. It is hidden, since the game has no such network.</summary>
    public void OnFBclick() => LoginByFB();

    public void OnDescBtnEvent() => CommonWebView.OpenLink(PageLink.SnsLinking);

    public void OnTwitterClick()
    {
        UiSound.Tap();
        if (Twitter.IsUserKnown) OnTwitterLoggedIn();
        else Twitter.Login();
    }

    /// <summary>Looks up a certain account. This is for developers.</summary>
    public void TestFun() => CheckSNSBend(SNStype.FACE_BOOK, "12345678");

    protected override void OnOpening()
    {
        hasReachedAnAccount = false;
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
        // RegisterUI links a new player to the account that Twitter remembers. So an account that was typed in vain is forgotten.
        if (!hasReachedAnAccount) Twitter.Forget();
    }

    private static void LoginByFB() => Sns.curLoginType = SnsLoginType.FB;

    private static void OnFaceBookLoggedIn()
    {
        if (!IsAboutAnAccount) LogInWithConsent(LoginByFB);
    }

    /// <summary>Logs in. If the device has an account already, this first asks whether to replace it.</summary>
    private static void LogInWithConsent(Action logIn)
    {
        if (Cookies.GetInstance().IsNewUser()) logIn();
        else MessageBoxManage.ShowTwoButtonPopup(LanguageManager.Get("shifoufugaibendishuju"), logIn);
    }

    private void OnTwitterLoggedIn()
    {
        // RegisterUI links a new player to an account of this network. So the network is set only now, after the login there.
        Sns.curLoginType = SnsLoginType.TWITTER;
        if (IsAboutAnAccount) CheckSNSBend(SNStype.TWITTER, Twitter.twitterUserId);
        else LogInWithConsent(LoginByTwitter);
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
            // The account belongs to a player already. It can't be linked to another one, but that player can be played here.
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
