namespace Yorunami.Client;

/// <summary>
/// Changes from one scene to another. It clears the old views away, shows the new scene when the loading bar is full, and takes
/// over that scene's UI.
/// </summary>
public sealed class SceneController : Component
{
    private static readonly Wait Moment = Wait.UnscaledSeconds(0.02f);

    private SceneLoad? asyncOperation;
    private bool mIsExternalProgress;
    private int reportedPercent;

    /// <summary>The scene that is being loaded, or was loaded last.</summary>
    public SceneEnum sceneConstant { get; private set; }

    /// <summary>
    /// Whether the loading screen is still fading in. A view that is opened now will be cleared away with the old scene.
    /// </summary>
    public bool IsLeavingScene { get; private set; }

    /// <summary>
    /// Whether the old scene's views are gone and the new scene isn't there yet. A view that is opened now will be cleared away
    /// when the new scene comes.
    /// </summary>
    public bool IsBetweenScenes { get; private set; }

    /// <summary>
    /// Begins to change to another scene, behind the loading screen if <paramref name="LoadingFlg"/> is true. If
    /// <paramref name="isExternalProgress"/> is true, the caller moves the loading bar, and the scene is loaded only when the
    /// caller reports 100 per cent.
    /// </summary>
    public void Load(SceneEnum scene, EMTipsType tipsType, bool isExternalProgress = false, bool LoadingFlg = true)
    {
        Abandon();
        sceneConstant = scene;
        mIsExternalProgress = isExternalProgress;
        Clock.Scale = 1;
        StartRoutine(LoadingFlg ? CoverAndLeaveOldScene(tipsType) : LoadingTargetScene());
    }

    public void Abandon()
    {
        StopRoutines();
        asyncOperation?.AllowActivation = false;
        asyncOperation = null;
        IsLeavingScene = false;
        IsBetweenScenes = false;
    }

    public void SetmIsExternalProgress(bool isExternal) => mIsExternalProgress = isExternal;

    /// <summary>
    /// Begins to load the new scene, unless the caller of <see cref="Load"/> says when. The loading screen calls this when it
    /// begins to fade in.
    /// </summary>
    public void StartLoading()
    {
        if (!mIsExternalProgress) StartRoutine(LoadingTargetSceneAsync());
    }

    /// <summary>
    /// Moves the loading bar for the caller of <see cref="Load"/>. At 100 the bar shows only 99 per cent, and the scene begins to
    /// load. The bar is full when the scene has been loaded.
    /// </summary>
    public void ChangeSceneInitDataProgress(int progress, string text)
    {
        ChangeSceneProgress((int)(progress * 0.99), text);
        if (progress == 100 && mIsExternalProgress) StartRoutine(LoadingTargetSceneAsync());
    }

    public void ChangeSceneProgress(int percent, string text) => SceneConstant.changeSceneLoading.SetProgress(percent, text);

    /// <summary>Shows the new scene. The loading screen calls this when its bar is full.</summary>
    public void LoadingComplete()
    {
        asyncOperation?.AllowActivation = true;
        DestroyChildrenInUIContainer();
    }

    public void DestroyChildrenInUIContainer() => ViewController.GetInstance().Clear();

    protected override void OnFrame() => LoadSceneProgress();

    private void LoadSceneProgress()
    {
        if (asyncOperation is not { IsDone: false } load) return;

        // If the caller of Load moves the bar, the bar has already reached 99 per cent. Otherwise it moves up to 90 now.
        var percentWhileLoading = mIsExternalProgress ? 99 : 90;
        var isReady = load.Progress >= SceneLoad.Ready;
        var percent = isReady ? 100 : percentWhileLoading;
        if (percent != reportedPercent) ChangeSceneProgress(percent, "");
        reportedPercent = percent;
    }

    private IEnumerable<Wait> CoverAndLeaveOldScene(EMTipsType tipsType)
    {
        IsLeavingScene = true;
        StartRoutine(SceneConstant.changeSceneLoading.StartLoading(tipsType, isSceneChange: true));

        // The first wait lets the caller of Load finish its work, even if the loading screen is already up.
        yield return Moment;
        yield return Wait.Until(() => SceneConstant.changeSceneLoading.CoversAll);
        LeaveOldScene();
        Scenes.Unload();
        IsLeavingScene = false;
    }

    private IEnumerable<Wait> LoadingTargetScene()
    {
        LeaveOldScene();
        yield return Wait.For(Scenes.Load((int)sceneConstant));
        DestroyScene();
    }

    private IEnumerable<Wait> LoadingTargetSceneAsync()
    {
        reportedPercent = 0;
        asyncOperation = Scenes.LoadHeld((int)sceneConstant);
        yield return Wait.For(asyncOperation);
        DestroyScene();
    }

    private void LeaveOldScene()
    {
        IsBetweenScenes = true;
        DestroyChildrenInUIContainer();
    }

    // Takes over the UI of the new scene, and removes the UI and the assets of the old one.
    private void DestroyScene()
    {
        GameUtilTool.ClearChild(SceneConstant.UIContainer);
        AdoptSceneUi();
        IsBetweenScenes = false;
        EngineLog.Info($"LoadScene: {sceneConstant} Complete!");

        // After a restart of the game, the logo's scene comes first. The old assets stay until the next scene has come.
        if (sceneConstant != SceneEnum.Logo) AssetPool.ChangeSceneDisposeAll();
        Resources.ReleaseUnused();
    }

    private static void AdoptSceneUi()
    {
        if (SceneObject.FindActive("ChildCanvas") is not { } childCanvas) return;
        foreach (var child in childCanvas.Find("UIContainer")?.Children ?? []) child.SetParent(SceneConstant.UIContainer);
        childCanvas.Destroy();
    }
}
