namespace Yorunami.Client;

/// <summary>
/// Decides what the main scene shows first. That is the home screen if the player is logged in, and otherwise the title, from
/// which the player logs in or registers.
/// </summary>
public sealed class Main : Component
{
    private const string TitlePath = PrefabPaths.START_UP_SELECT_NEW_PATH, LoginPath = PrefabPaths.LOGIN_UI_PATH;

    [Wired] public SceneObject backdrop = null!;

    private LoginUI? loginUI;

    /// <summary>
    /// Whether the player has to register, because there is no account on this device or the login by a social network has found
    /// none.
    /// </summary>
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

    private static void Login(bool keepsWaitPanel)
    {
        var login = SceneConstant.networkController.AssemblyServiceApi<LoginAPI>();
        login.isMerge = keepsWaitPanel;
        login.RequestLogin();
    }

    private void OpenHome()
    {
        InstantiateController.Open<MyPage>(PrefabPaths.MYPAGE_UI_PATH);
        backdrop.Destroy();
    }

    private void OnMainConnect(EngineEvent e)
    {
        // If the connection has failed, NetworkController tells the player.
        if (e.eventParams is not true) return;

        Bus.RemoveEventListener(EngineEventType.CREARTE_MAIN_CONNECT, OnMainConnect);
        InstantiateController.Open<StartUpSelect>(TitlePath, title => title.DelegateCallBack = AfterTitle);
    }

    private void AfterTitle()
    {
        // The player may have logged in from the title already. Then OnLoggedIn opens what comes next.
        if (IsLoggedIn || SNSmanager.GetInstance().SnsState == SNSmanager.SnsLoginState.LOGINED) return;
        if (MustRegister)
            loginUI = InstantiateController.Open<LoginUI>(LoginPath, view => view.showType = LoginUIShowType.Register);
        else
            Login(keepsWaitPanel: false);
    }

    private void OnRegistered(EngineEvent e)
    {
        CloseLoginScreen();
        Bus.RemoveEventListener(EngineEventType.REGISTER_COMPLETE_EVENT, OnRegistered);
        Login(keepsWaitPanel: true);
    }

    private void OnLoggedIn(EngineEvent e)
    {
        CloseLoginScreen();
        Bus.RemoveEventListener(EngineEventType.LOGIN_COMPLETE_EVENT, OnLoggedIn);
        DataManage.GetInstance().InitUnitMasterData();
        GameTimeManager.GetInstance().InitMaxData();

        // This controller was made before the login, so it doesn't know which guides wait for the player. After Dispose, Inst
        // makes a new controller, which knows them.
        TutorialViewController.Inst.Dispose();
        if (TutorialViewController.Inst.curStep == TutorialViewController.MType.battleTutorial)
        {
            TutorialViewController.Inst.ShowTutorialView().controller.DoTutorial();
            return;
        }

        // A player who has chosen the battles on the title finds them open above the home screen. But in the tutorial, the home
        // screen must be in front. The guide points at its buttons, and the guide's mask would keep the player from closing any
        // other screen.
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
