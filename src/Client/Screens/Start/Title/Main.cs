namespace Yorunami.Client;

/// <summary>The main scene's first decision: the home screen for a player who is logged in, else the way there.</summary>
public sealed class Main : Component
{
    private const string TitlePath = PrefabPaths.START_UP_SELECT_NEW_PATH, LoginPath = PrefabPaths.LOGIN_UI_PATH;

    /// <summary>Lies behind the views on the way to the home screen.</summary>
    [Wired] public SceneObject curtain = null!;

    private LoginUI? loginUI;

    /// <summary>There is no account on this device, or a social login found none.</summary>
    public static bool MustRegister =>
        Cookies.GetInstance().IsNewUser() || SNSmanager.GetInstance().SnsState == SNSmanager.SnsLoginState.REGISTER;

    private static bool IsLoggedIn => DataManage.GetInstance().playerData is { playerId: >= 1 };
    private static EngineEventManager Bus => EngineEventManager.GetInstance();

    protected override void OnStarted()
    {
        if (IsLoggedIn)
        {
            OpenHome();
            return;
        }
        Bus.AddEventListener(EngineEventType.LOGIN_COMPLETE_EVENT, OnLoggedIn);
        Bus.AddEventListener(EngineEventType.REGISTER_COMPLETE_EVENT, OnRegistered);
        Bus.AddEventListener(EngineEventType.CREARTE_MAIN_CONNECT, OnMainConnect);
        ConnectService.CreateMainConnection();
        ConnectService.CreateChatConnection();
    }

    protected override void OnDestroyed()
    {
        Bus.RemoveEventListener(EngineEventType.LOGIN_COMPLETE_EVENT, OnLoggedIn);
        Bus.RemoveEventListener(EngineEventType.REGISTER_COMPLETE_EVENT, OnRegistered);
        Bus.RemoveEventListener(EngineEventType.CREARTE_MAIN_CONNECT, OnMainConnect);
    }

    private static void Login(bool isMerge)
    {
        var login = SceneConstant.networkController.AssemblyServiceApi<LoginAPI>();
        login.isMerge = isMerge;
        login.RequestLogin();
    }

    private void OpenHome()
    {
        InstantiateController.Open<MyPage>(PrefabPaths.MYPAGE_UI_PATH);
        curtain.Destroy();
    }

    // A connection that failed is reported by the network pump.
    private void OnMainConnect(EngineEvent e)
    {
        if (e.eventParams is not true) return;
        Bus.RemoveEventListener(EngineEventType.CREARTE_MAIN_CONNECT, OnMainConnect);
        InstantiateController.Open<StartUpSelect>(TitlePath, title => title.DelegateCallBack = AfterTitle);
    }

    private void AfterTitle()
    {
        if (IsLoggedIn || SNSmanager.GetInstance().SnsState == SNSmanager.SnsLoginState.LOGINED) return;
        if (MustRegister)
            loginUI = InstantiateController.Open<LoginUI>(LoginPath, view => view.showType = LoginUIShowType.Register);
        else
            Login(isMerge: false);
    }

    private void OnRegistered(EngineEvent e)
    {
        CloseLoginScreen();
        Bus.RemoveEventListener(EngineEventType.REGISTER_COMPLETE_EVENT, OnRegistered);
        Login(isMerge: true);
    }

    private void OnLoggedIn(EngineEvent e)
    {
        CloseLoginScreen();
        Bus.RemoveEventListener(EngineEventType.LOGIN_COMPLETE_EVENT, OnLoggedIn);
        DataManage.GetInstance().InitUnitMasterData();
        GameTimeManager.GetInstance().InitMaxData();
        if (TutorialViewController.Inst.curStep == TutorialViewController.MType.battleTutorial)
        {
            TutorialViewController.Inst.ShowTutorialView().controller.DoTutorial();
            return;
        }

        // The guide points at home, and its mask would let nobody close a screen in front of it.
        if (DataManage.GetInstance().startUpType == StartUpType.Battle && !TutorialViewController.isTutorial)
            MyPageManager.GetInstance().uiShowType = UIShowType.BattleMode;
        OpenHome();
        EngineLog.Info("completeEventtttt");
    }

    private void CloseLoginScreen()
    {
        if (loginUI != null) loginUI.Close();
        loginUI = null;
    }
}
