namespace Yorunami.Client;

/// <summary>
/// A popup with the two ways to bring an account to this device: the login by a social network, and the handover code.
/// </summary>
[NoWayIn("The title leads straight to the handover screen, which offers both ways too")]
public sealed class StartUpDataMigration : PopupView
{
    [Wired] public Button btnSns = null!, btnChangMobile = null!, btnBack = null!, snsLoginBtn = null!;
    [Wired] public Text textTittle = null!, textTittle2 = null!, textSns = null!, textBtnSns = null!, snsLoginTxt = null!;
    [Wired] public Text textChangeMobile = null!, textBtnChangeMobile = null!;

    public Action? DelegateCallBack;

    public static StartUpDataMigration? OpenPanel() =>
        InstantiateController.Open<StartUpDataMigration>(PrefabPaths.START_UP_DATA_MIGRATION);

    /// <summary>Opens the panel of the social networks. <see cref="SNSmanager.SnsState"/> says for what.</summary>
    public void OnSnsClick()
    {
        OpenSnsPanel();
        UiSound.Tap();
    }

    public void OnSnsLoginClick()
    {
        // The login then looks for the player to whom the network's account belongs.
        SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.ISREGISTER;
        OpenSnsPanel();
    }

    public void OnChangeMobileClick() => AccountViews.OpenDeviceChange();

    public void OnCloseClick() => Close();

    protected override void OnStart()
    {
        // The template connects the other two buttons with their methods.
        btnChangMobile.Clicked.Add(OnChangeMobileClick);
        btnBack.Clicked.Add(OnCloseClick);
        textSns.Value = "SNS" + LanguageManager.Get("guanlian");
        textChangeMobile.Value = LanguageManager.Get("yinji");
        textTittle.Value = $"{textSns.Value}/{LanguageManager.Get("shujuyinji")}";
        textTittle2.Value = $"{textSns.Value}/{textChangeMobile.Value}";
        textBtnSns.Value = LanguageManager.Get("heSNSzhanghaoguanlian");
        textBtnChangeMobile.Value = LanguageManager.Get("shiyongyinjicodejinxingyinji");
    }

    private void OpenSnsPanel()
    {
        DataManage.GetInstance().startUpType = StartUpType.Account;
        InstantiateController.Open<SnsPanel>(PrefabPaths.SETTING_SNS_PANEL, panel => panel.DelegateCallBack = delegateFun);
    }

    private void delegateFun()
    {
        DelegateCallBack?.Invoke();
        Close();
        EngineLog.Info("close StartUpDataMigration");
    }
}
