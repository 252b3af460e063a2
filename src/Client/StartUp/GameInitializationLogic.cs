namespace Yorunami.Client;

/// <summary>
/// The steps of the start-up, from the logo to the main scene. Each step sets the next one when it has ended.
/// </summary>
public sealed partial class GameInitializationLogic : Component
{
    private readonly ResFileVersionInfoManage resFileVersionInfoManage = new();

    private Routine? startUpTables;

    public GameInitStep step { get; set; } = GameInitStep.ShowLogo;

    private static GameInitialization Boot => GameInitialization.GetInstance()!;

    public static void loginApi() =>
        SceneConstant.networkController.AssemblyServiceApi<LoginAPI>().RequestLogin();

    /// <summary>Downloads all files that the first start hasn't needed.</summary>
    public static void GameFirstDonwload() => Boot.AddStepMachine(GameInitStep.FirstAllDonwload);

    /// <summary>Downloads the voices of the story scenes, which the player can also do without.</summary>
    public static void GameDonwloadNovraSound()
    {
        ResFileVersionInfoManage.SetDownloadNovraSound(true);
        Boot.AddStepMachine(GameInitStep.DonwloadNovraSound);
    }

    public void LogoClose() => step = GameInitStep.ShowTreaty;

    public void CheckVersion()
    {
        var version = GlobalManager.GetInstance().gameVersion;

        // If this program is newer than the version that the server knows, it isn't released yet. Then it uses the environment in
        // which new versions are checked.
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
        startUpTables = StartRoutine(ResoucesManage.InitLoadCSV());
        yield return Wait.For(startUpTables);
        EngineLog.Info(LanguageManager.Get("LOADING"));
    }

    private IEnumerable<Wait> ShowTreaty()
    {
        // A player can skip the logo so fast that the tables aren't loaded yet. The terms of use need them.
        if (startUpTables != null) yield return Wait.For(startUpTables);

        // The night sky, which has just replaced the logo, is drawn before anything opens above it.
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

    // This doesn't check whether the connection was opened. If it wasn't, the request fails and tells the player.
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
