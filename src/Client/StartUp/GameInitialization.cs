namespace Yorunami.Client;

/// <summary>
/// Starts the game, and restarts it without ending the program. This object lives as long as the program does. The steps of the
/// start-up are in <see cref="GameInitializationLogic"/>.
/// </summary>
public sealed class GameInitialization : SingleMono<GameInitialization>
{
    private const float soundStep = 0.01f;
    private const float UnloadEverySeconds = 20;
    private const float LateMessageSeconds = 0.2f;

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

    /// <summary>The object that plays the story scenes.</summary>
    [Wired] public SceneObject advManagerObject = null!;
    [Wired] public AudioSource startGameBGM = null!;
    [Wired] public TimeDelay timeDelay = null!;
    [Wired] public SceneObject systemDlgCont = null!;

    private bool isCloseBGM;
    private bool isLastWordOpen;
    private bool hasAddedStepMachine;

    /// <summary>The present start-up, or null before the first.</summary>
    public GameInitializationLogic? gameInitializationLogic { get; private set; }
    public Vector2 screenUIRatio { get; private set; } = Vector2.One;

    /// <summary>
    /// Whether the game was restarted a moment ago. Message boxes that are shown now belong to the game before, and are removed.
    /// </summary>
    public bool DropsLateMessages { get; private set; }

    public static void Restart() => GetInstance()?.RestartApp();

    public static bool CheckNetWork() => Device.IsNetworkReachable;

    public void OpenBGM()
    {
        isCloseBGM = false;
        startGameBGM.Volume = SoundControll.MusicVolume;
        startGameBGM.Enabled = true;
        if (!startGameBGM.IsPlaying) startGameBGM.Play();
    }

    public void CloseBGM() => isCloseBGM = true;

    public GameInitializationLogic AddStepMachine(GameInitStep firstStep = GameInitStep.ShowLogo)
    {
        gameInitializationLogic = Owner.Add<GameInitializationLogic>();
        gameInitializationLogic.step = firstStep;
        hasAddedStepMachine = true;
        return gameInitializationLogic;
    }

    /// <summary>
    /// Ends the running game with a last message. Nothing else is shown or sent until the player has closed it.
    /// </summary>
    /// <param name="lastWord">The language key of the message.</param>
    /// <param name="then">Restarts the game or ends the program. Called when the player has closed the message.</param>
    /// <param name="seconds">
    /// After this time <paramref name="then"/> is called even if the message is still open. Null means that it waits.
    /// </param>
    public static void End(string lastWord, Action then, float? seconds = null)
    {
        var boot = GetInstance();
        boot?.EndGame();
        boot?.isLastWordOpen = true;

        MessageBoxManage.GetInstance().Dispose();
        var box = MessageBoxData.Unavoidable(LanguageManager.Get(lastWord), GoOn);
        box.isService = true;
        box.isShowCommonBg = true;
        box.isLastWord = true;
        box.Show();

        // From now on, no other box opens. The restarted game has a new manager, which shows boxes again.
        MessageBoxManage.GetInstance().SetEnabled(false);

        // If the player answers earlier, the game restarts, which also removes this timer.
        if (seconds is { } patience) boot?.timeDelay.Add(GoOn, patience, isRunTime: true);

        void GoOn()
        {
            boot?.isLastWordOpen = false;
            then();
        }
    }

    /// <summary>Restarts the game: removes all its state, and shows the logo again in the next frame.</summary>
    public void RestartApp()
    {
        if (isLastWordOpen) return;
        EngineLog.Info("<color=#00FF00>重启app</color>");
        EndGame();
        OpenBGM();
        DataManage.GetInstance().isReStartApp = true;
        DropsLateMessages = true;
        timeDelay.Add(AcceptMessages, LateMessageSeconds, isRunTime: true);
    }

    private void EndGame()
    {
        // This comes first, since a text field that loses the focus may still need the player's data.
        uIContainer.GetAllInTree<InputField>().FirstOrDefault(field => field.IsFocused)?.Unfocus();

        // Effects that are shown above the user interface have cameras of their own.
        foreach (var camera in Camera.All.Where(camera => camera.Depth > Camera.UiDepth).ToList()) camera.Enabled = false;
        EndWorkUnderWay();

        SingleClassManager.DestroyAll();
        ServiceConfigUtil.Reset();

        // This has to come before the next lines. They may create new singletons, whose listeners must stay.
        EngineEventManager.GetInstance().ClearEventListener();

        // Despite the name, the controller itself stays.
        networkController.OnDestroy();
        ViewController.GetInstance().Clear();
        PrefabController.DestroyPooled();
        TutorialViewController.Inst.Dispose();
        NovraManager.Instance?.ForceQuit();
        MusicManager.GetInstance().Paused();
        GlobalEvent.inst.Dispose();
        timeDelay.Dispose();
    }

    protected override void OnAwake()
    {
        Owner.Keep();

        // Everything needs these objects, even the message that the very first download has failed.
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
        Delay(UnloadUnusedAssets, UnloadEverySeconds);
    }

    protected override void OnFrame()
    {
        if (!DataManage.IsNUll && DataManage.GetInstance().isReStartApp)
        {
            DataManage.GetInstance().isReStartApp = false;

            // If the first start was interrupted before Init had come to its end, Init runs again.
            if (hasAddedStepMachine) AddStepMachine();
            else StartRoutine(Init());
        }

        if (isCloseBGM) FadeMusic();
    }

    private IEnumerable<Wait> Init()
    {
        ResFileVersionInfoManage.ForgetSpoiledFiles();
        yield return Wait.For(OwnServer.Await());
        yield return Wait.For(OwnAccount.Await());
        yield return Wait.For(DownMaintain());

        // The first access creates the connection to the platform.
        _ = SDKTool.Instance;
        advManagerObject.SetActive(true);
        debuger.SetActive(true);
        yield return Wait.NextFrame;
        AddStepMachine();
    }

    private void AcceptMessages()
    {
        MessageBoxManage.GetInstance().Dispose();

        // The controller stops listening after the first network error, which the ended game may have caused.
        networkController.ListenForNetworkError();
        DropsLateMessages = false;
    }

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

    // Loads the document about maintenance, and then the bundles for the first screens. If the document can't be loaded, the
    // bundles aren't loaded either, and a later check tells the player.
    private static IEnumerable<Wait> DownMaintain()
    {
        var document = MaintenanceDocument.Request();
        yield return Wait.For(document);

        // The document also names the newest version, by which the next step knows whether this device's bundles are outdated.
        var isRead = MaintenanceDocument.TryApply(document);
        if (isRead) yield return Wait.For(StartUpDownload.CopyStreamingAssets());
    }

    private void UnloadUnusedAssets()
    {
        Resources.ReleaseUnused();
        Delay(UnloadUnusedAssets, UnloadEverySeconds);
    }

    private void FadeMusic()
    {
        startGameBGM.Volume -= soundStep * SoundControll.MusicVolume;
        if (startGameBGM.Volume > 0) return;

        startGameBGM.Enabled = false;
        isCloseBGM = false;
    }
}
