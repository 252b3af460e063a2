namespace Yorunami.Client;

/// <summary>
/// The start-up step machine: from the logo to the main scene. Each step, or a callback it arranged, sets the next.
/// </summary>
public sealed partial class GameInitializationLogic : Component
{
    private readonly ResFileVersionInfoManage resFileVersionInfoManage = new();
    private Routine? startUpTables;

    public GameInitStep step { get; set; } = GameInitStep.ShowLogo;

    private static GameInitialization Boot => GameInitialization.GetInstance()!;

    /// <summary>Logs in with the stored account; the network pump does so after it has opened the connections again.</summary>
    public static void loginApi() =>
        SceneConstant.networkController.AssemblyServiceApi<LoginAPI>().RequestLogin(SNSmanager.SnsLoginType.EMPTY, "");

    /// <summary>Fetches all that the first start left out.</summary>
    public static void GameFirstDonwload() => Boot.AddStepMachine(GameInitStep.FirstAllDonwload);

    public static void GameDonwloadNovraSound()
    {
        ResFileVersionInfoManage.SetDownloadNovraSound(true);
        Boot.AddStepMachine(GameInitStep.DonwloadNovraSound);
    }

    public void LogoClose() => step = GameInitStep.ShowTreaty;

    public void CheckVersion()
    {
        var version = GlobalManager.GetInstance().gameVersion;
        if (ServiceConfigUtil.env == DevEnvironment.Pro && version.appCheck) ServiceConfigUtil.SetEnvAppCheck();
        if (!version.appUpdate && !version.appOptionalUpdate)
        {
            CheckResourceVersion(version);
            return;
        }
        var box = MessageBoxData.Unavoidable(LanguageManager.Get("geng_xin_app"), UpdateApp);
        box.enterLabel = LanguageManager.Get("qushangdian");
        box.isShowCommonBg = true;
        box.Show();
    }

    protected override void OnFrame()
    {
        if (step == GameInitStep.Wait || SceneConstant.sceneController.IsLeavingScene) return;
        if (step == GameInitStep.Finish)
        {
            Destroy();
            SceneConstant.sceneController.ChangeSceneInitDataProgress(100, "");
            return;
        }
        Log.LogInfo("Loading:" + step);
        var routine = RoutineOf(step);
        step = GameInitStep.Wait;
        StartRoutine(routine);
    }

    private IEnumerable<Wait> RoutineOf(GameInitStep next) => next switch
    {
        GameInitStep.ShowLogo => ShowLogo(),
        GameInitStep.ShowTreaty => ShowTreaty(),
        GameInitStep.CheckMaintenance => CheckMaintenance(),
        GameInitStep.DownLoadResources => DownLoadResources(),
        GameInitStep.FirstAllDonwload => FirstAllDonwload(),
        GameInitStep.DonwloadNovraSound => DonwloadNovraSound(),
        GameInitStep.InitGameResources => InitGameResources(),
        GameInitStep.InitNetwork => InitNetwork(),
        _ => [],
    };

    private IEnumerable<Wait> ShowLogo()
    {
        SceneConstant.sceneController.Load(SceneEnum.Logo, EMTipsType.GAME_START_LOAD_DATA, LoadingFlg: false);
        yield return Wait.For(startUpTables = StartRoutine(ResoucesManage.InitLoadCSV()));
        EngineLog.Info(LanguageManager.Get("LOADING"));
    }

    private IEnumerable<Wait> ShowTreaty()
    {
        // Two quick taps end the logo before the tables are there, and the terms need their link.
        if (startUpTables != null) yield return Wait.For(startUpTables);
        yield return Wait.NextFrame;
        if (Main.MustRegister)
            InstantiateController.Open<TreatyControl>(PrefabPaths.TREAT_PATH, view => view.callBack = ShowTreatyCallBack);
        else ShowTreatyCallBack();
    }

    private void ShowTreatyCallBack() => step = GameInitStep.CheckMaintenance;

    private static void UpdateApp()
    {
        Device.OpenAddress(CommonWebView.LinkAddress(PageLink.Update));
        Device.Quit();
    }

    private IEnumerable<Wait> InitNetwork()
    {
        yield return Wait.NextFrame;
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.CREARTE_SERVICE_IP_CONNECT, OnServiceIpConnect);
        ConnectService.CreateGetServiceIpConnection();
    }

    // Whatever the result: a request on a connection that failed is reported by the request itself.
    private void OnServiceIpConnect(EngineEvent e)
    {
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.CREARTE_SERVICE_IP_CONNECT, OnServiceIpConnect);
        this.Ask<GetServiceIp>(request => request.Request()).Then(OnServiceIp);
    }

    private void OnServiceIp()
    {
        ConnectService.CloseGetServiceIpConnection();
        step = GameInitStep.Finish;
    }
}
