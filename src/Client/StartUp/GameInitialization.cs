namespace Yorunami.Client;

/// <summary>The boot object. It lives for the whole run, and starts the step machine: anew after each soft restart.</summary>
public sealed class GameInitialization : SingleMono<GameInitialization>
{
    private const float soundStep = 0.01f, ReleaseEverySeconds = 20;

    [Wired] public GameCoroutine routineHost = null!;
    [Wired] public SceneController sceneController = null!;
    [Wired] public Canvas canvas = null!;
    [Wired] public SceneObject uIContainer = null!;
    [Wired] public SceneObject debuger = null!;
    [Wired] public WaitPanle waitPanle = null!;
    [Wired] public ChangePageLoadingPanle changePageLoading = null!;
    [Wired] public ChangeSceneLoading changeSceneLoading = null!;
    [Wired] public NetworkController networkController = null!;
    [Wired] public BackKeyController backKeyController = null!;
    [Wired] public SceneObject advManagerObject = null!;
    [Wired] public AudioSource startGameBGM = null!;
    [Wired] public TimeDelay timeDelay = null!;
    [Wired] public SceneObject systemDlgCont = null!;

    private bool isCloseBGM, hasEnded;

    public GameInitializationLogic? gameInitializationLogic { get; private set; }
    public Vector2 screenUIRatio { get; private set; } = Vector2.One;

    /// <summary>For a moment after a restart: a box that is shown now will be taken away unanswered.</summary>
    public bool DropsComplaints { get; private set; }

    /// <summary><see cref="RestartApp"/> as a callback.</summary>
    public static void Restart() => GetInstance()?.RestartApp();

    public static bool CheckNetWork() => Device.IsNetworkReachable;

    public void OpenBGM()
    {
        isCloseBGM = false;
        startGameBGM.Volume = SoundControll.MusicVolume;
        startGameBGM.Enabled = true;
        if (!startGameBGM.IsPlaying) startGameBGM.Play();
    }

    /// <summary>Lets the start-up music fade out.</summary>
    public void CloseBGM() => isCloseBGM = true;

    public GameInitializationLogic AddStepMachine(GameInitStep firstStep = GameInitStep.ShowLogo)
    {
        gameInitializationLogic = Owner.Add<GameInitializationLogic>();
        gameInitializationLogic.step = firstStep;
        return gameInitializationLogic;
    }

    /// <summary>
    /// As a soft restart, but in place of the logo comes the game's last word. So nothing lies over it, and nothing else is shown or
    /// sent until the player has read it.
    /// </summary>
    /// <param name="lastWord">The key of its text.</param>
    /// <param name="seconds">It follows by itself after so long.</param>
    public static void End(string lastWord, Action then, float? seconds = null)
    {
        var boot = GetInstance();
        boot?.EndGame();
        boot?.hasEnded = true;

        // What the dying game has complained of is no longer news.
        MessageBoxManage.GetInstance().Dispose();
        var box = MessageBoxData.Unavoidable(LanguageManager.Get(lastWord), GoOn);
        box.isService = box.isShowCommonBg = box.isLastWord = true;
        box.Show();
        MessageBoxManage.GetInstance().SetEnabled(false);
        if (seconds is { } patience) boot?.timeDelay.Add(GoOn, patience, isRunTime: true);

        void GoOn()
        {
            boot?.hasEnded = false;
            then();
        }
    }

    /// <summary>The soft restart: all state of the running game goes, and the logo comes again in the next frame.</summary>
    public void RestartApp()
    {
        if (hasEnded) return;
        EngineLog.Info("<color=#00FF00>重启app</color>");
        EndGame();
        OpenBGM();
        DataManage.GetInstance().isReStartApp = true;
        DropsComplaints = true;
        timeDelay.Add(DropLastComplaints, 0.2f, isRunTime: true);
    }

    private void EndGame()
    {
        // A field that loses the keyboard may yet show what the player has.
        uIContainer.GetAllInTree<InputField>().FirstOrDefault(field => field.IsFocused)?.Unfocus();
        foreach (var camera in Camera.All.Where(camera => camera.Depth > 1).ToList()) camera.Enabled = false;
        EndWorkUnderWay();

        // Singletons first, then the bus: those made from here on must stay registered.
        SingleClassManager.DestroyAll();
        ServiceConfigUtil.Reset();
        EngineEventManager.GetInstance().ClearEventListener();
        networkController.OnDestroy();
        ViewController.GetInstance().Clear();
        PrefabController.DestroyPooled();
        TutorialViewController.Inst.Dispose();
        NovraManager.Instance?.ForceQuit();
        MusicManager.GetInstance().Paused();
        GlobalEvent.inst.Dispose();
        timeDelay.Dispose();
    }

    // The directory is filled at once, so that a failure in the very first download can be shown.
    protected override void OnAwake()
    {
        Owner.Keep();
        SceneConstant.canvas = canvas;
        SceneConstant.routineHost = routineHost;
        SceneConstant.sceneController = sceneController;
        SceneConstant.UIContainer = uIContainer;
        SceneConstant.debuger = debuger;
        SceneConstant.waitPanle = waitPanle;
        SceneConstant.changePageLoading = changePageLoading;
        SceneConstant.changeSceneLoading = changeSceneLoading;
        SceneConstant.networkController = networkController;
        SceneConstant.backKeyController = backKeyController;
        SceneConstant.timeDelay = timeDelay;
        SceneConstant.systemDlgCont = systemDlgCont;
    }

    protected override void OnStart()
    {
        screenUIRatio = Screen.Size / Screen.ReferenceSize;
        changeSceneLoading.Hide();
        OpenBGM();
        StartRoutine(Init());
        Delay(UnloadUnusedAssets, ReleaseEverySeconds);
    }

    protected override void OnFrame()
    {
        if (!DataManage.IsNUll && DataManage.GetInstance().isReStartApp)
        {
            DataManage.GetInstance().isReStartApp = false;
            // Before the first machine the start-up bundles may still be missing.
            if (gameInitializationLogic is null) StartRoutine(Init());
            else AddStepMachine();
        }
        if (isCloseBGM) FadeMusic();
    }

    private IEnumerable<Wait> Init()
    {
        ResFileVersionInfoManage.ForgetSpoiledFiles();
        yield return Wait.For(OwnServer.Await());
        yield return Wait.For(OwnAccount.Await());
        yield return Wait.For(DownMaintain());
        _ = SDKTool.Instance;
        advManagerObject.SetActive(true);
        debuger.SetActive(true);
        yield return Wait.NextFrame;
        AddStepMachine();
    }

    // What the dying game still complains about is no longer news. If that was the network, the next failure is.
    private void DropLastComplaints()
    {
        MessageBoxManage.GetInstance().Dispose();
        networkController.ListenForNetworkError();
        DropsComplaints = false;
    }

    // Any of it would go on into the fresh start, and finish there.
    private void EndWorkUnderWay()
    {
        StopRoutines();
        routineHost.StopRoutines();
        uIContainer.Get<DownLoadManager>()?.Destroy();
        gameInitializationLogic?.Destroy();
        BattleMain.GetInstance()?.Owner.Destroy();
        sceneController.Abandon();
        changeSceneLoading.Hide();
        waitPanle.Hide();
    }

    // Without the document the bundles stay as they are; the maintenance check asks again and tells the player.
    private static IEnumerable<Wait> DownMaintain()
    {
        var document = MaintenanceDocument.Request();
        yield return Wait.For(document);
        if (MaintenanceDocument.TryApply(document)) yield return Wait.For(StartUpDownload.CopyStreamingAssets());
    }

    private void UnloadUnusedAssets()
    {
        Resources.ReleaseUnused();
        Delay(UnloadUnusedAssets, ReleaseEverySeconds);
    }

    private void FadeMusic()
    {
        startGameBGM.Volume -= soundStep * SoundControll.MusicVolume;
        if (startGameBGM.Volume <= 0) startGameBGM.Enabled = isCloseBGM = false;
    }
}
