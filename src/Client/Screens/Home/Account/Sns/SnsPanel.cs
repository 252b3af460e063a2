namespace Yorunami.Client;

/// <summary>Logs in with a social network's account, links it, or looks up the player who is bound to it.</summary>
public sealed class SnsPanel : PopupView
{
    [Wired] public Text textTittle = null!, text = null!, textWatch = null!, textBtnFb = null!, textBtnTw = null!;
    [Wired] public Button btnClose = null!;

    /// <summary>Runs once, when a login through this panel has ended.</summary>
    public Action? DelegateCallBack;

    private static SNSmanager Sns => SNSmanager.GetInstance();
    private static string TwitterId => TwitterManager.GetInstance().twitterUserId;
    private static EngineEventManager Bus => EngineEventManager.GetInstance();

    public override void Open()
    {
        base.Open();
        var links = DataManage.GetInstance().playerData is not null;
        textTittle.Value = LanguageManager.Get(links ? "liandongSNSzhanghao" : "dengluSNSzhanghao");
        text.Value = LanguageManager.Get(links ? "liandongSNSDesc" : "dengluSNSDesc");
        textBtnFb.Value = LanguageManager.Get(links ? "facebookliandong" : "facebookdenglu");
        textBtnTw.Value = LanguageManager.Get(links ? "twitterliandong" : "twitterdenglu");
        textWatch.Value = LanguageManager.Get("liandongqianqingyueduxiangxi");
        Bus.AddEventListener(EngineEventType.TWITTER_LOGGED_IN, OnTwitterLoggedIn);
    }

    public override void Close()
    {
        base.Close();
        Bus.RemoveEventListener(EngineEventType.TWITTER_LOGGED_IN, OnTwitterLoggedIn);
    }

    public void OnFBclick() => SayUnreachable();

    public void OnTwitterClick()
    {
        if (TwitterId is "" or "0") SayUnreachable();
        else OnTwitterLoggedIn(null);
    }

    public void OnDescBtnEvent() => CommonWebView.OpenLink(PageLink.SnsLinking);

    protected override void OnStart() => btnClose.Clicked.Add(Close);

    protected override void OnBackKey() => Close();

    protected override void OnDestroy()
    {
        Bus.RemoveEventListener(EngineEventType.TWITTER_LOGGED_IN, OnTwitterLoggedIn);
        base.OnDestroy();
    }

    // The game talks to its own server only. The choice is not recorded, or the next registration would carry it.
    private static void SayUnreachable() => MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("snsUnreachable"));

    private void OnTwitterLoggedIn(EngineEvent? e)
    {
        Sns.curLoginType = SNSmanager.SnsLoginType.TWITTER;
        if (Sns.SnsState is SNSmanager.SnsLoginState.BAND or SNSmanager.SnsLoginState.ISREGISTER) CheckSNSBend();
        else if (Cookies.GetInstance().IsNewUser()) LoginByTwitter();
        else MessageBoxManage.ShowTwoButtonPopup(LanguageManager.Get("shifoufugaibendishuju"), LoginByTwitter);
    }

    private void LoginByTwitter()
    {
        var login = GameUtilTool.addAPItoObject<LoginAPI>(Owner);
        login.DelegateCallBack = delegateFun;
        login.RequestLogin(SNSmanager.SnsLoginType.TWITTER, TwitterId);
    }

    private void delegateFun()
    {
        DelegateCallBack?.Invoke();
        Close();
    }

    private void CheckSNSBend()
    {
        var lookUp = GameUtilTool.addAPItoObject<CheckSNSApi>(Owner);
        lookUp.CallBackFun = CheckSNSBendCallBackFun;
        lookUp.Request(SNStype.TWITTER, TwitterId);
    }

    private void CheckSNSBendCallBackFun()
    {
        if (DataManage.GetInstance().otherPlayerData is not null)
            InstantiateController.Open<SNSCheckPanel>(PrefabPaths.SETTING_SNS_CHECK_PANEL);
        else if (Sns.SnsState == SNSmanager.SnsLoginState.ISREGISTER)
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("meiyouyouxishujuqinquerenzhanhaoxinni"));
        else
            Bind(DataManage.Player);
    }

    private void Bind(PlayerData player)
    {
        var link = GameUtilTool.addAPItoObject<BindSNSApi>(Owner);
        link.DelegateCallBack = Close;
        link.Request(player.playerId, SNStype.TWITTER, TwitterId, player.snsIconUrl);
    }
}
