namespace Yorunami.Client;

/// <summary>Changes scenes: clears the views, holds the new scene back until the bar is full, and takes over its UI.</summary>
public sealed class SceneController : Component
{
    private static readonly Wait Moment = Wait.UnscaledSeconds(0.02f);

    private SceneLoad? asyncOperation;
    private bool mIsExternalProgress;
    private int reportedPercent;

    /// <summary>The scene being loaded, or loaded last.</summary>
    public SceneEnum sceneConstant { get; private set; }

    /// <summary>The loading screen is still fading in; a view that is opened now will go with the old scene.</summary>
    public bool IsLeavingScene { get; private set; }

    /// <summary>The old scene's views are cleared away, and whatever is put in their place goes when the new scene comes in.</summary>
    public bool IsBetweenScenes { get; private set; }

    /// <summary>With external progress the caller drives the bar, and the scene loads when it reports 100.</summary>
    public void Load(SceneEnum scene, EMTipsType tipsType, bool isExternalProgress = false, bool LoadingFlg = true)
    {
        Abandon();
        (sceneConstant, mIsExternalProgress) = (scene, isExternalProgress);
        Clock.Scale = 1;
        StartRoutine(LoadingFlg ? LoadScene(tipsType) : LoadingTargetScene());
    }

    /// <summary>Gives up the change that is under way, if any.</summary>
    public void Abandon()
    {
        StopRoutines();
        asyncOperation?.AllowActivation = false;
        (asyncOperation, IsLeavingScene, IsBetweenScenes) = (null, false, false);
    }

    public void SetmIsExternalProgress(bool isExternal) => mIsExternalProgress = isExternal;

    /// <summary>Called by the loading screen once it is up.</summary>
    public void StartLoading()
    {
        if (!mIsExternalProgress) StartRoutine(LoadingTargetSceneAsync());
    }

    /// <summary>For callers that drive the bar. Their 100 shows as 99: the last per cent is the scene's.</summary>
    public void ChangeSceneInitDataProgress(int progress, string text)
    {
        ChangeSceneProgress((int)(progress * 0.99), text);
        if (progress == 100 && mIsExternalProgress) StartRoutine(LoadingTargetSceneAsync());
    }

    public void ChangeSceneProgress(int percent, string text) => SceneConstant.changeSceneLoading.SetProgress(percent, text);

    /// <summary>Called by the loading screen when its bar has run full.</summary>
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
        var share = load.Progress / SceneLoad.Ready;
        var percent = Math.Min(100, mIsExternalProgress ? 99 + (int)share : 90 + (int)(share * 100));
        if (percent != reportedPercent) ChangeSceneProgress(percent, "");
        reportedPercent = percent;
    }

    private IEnumerable<Wait> LoadScene(EMTipsType tipsType)
    {
        IsLeavingScene = true;
        StartRoutine(SceneConstant.changeSceneLoading.StartLoading(tipsType, isSceneChange: true));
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
        yield return Wait.For(asyncOperation = Scenes.LoadHeld((int)sceneConstant));
        DestroyScene();
    }

    private void LeaveOldScene()
    {
        IsBetweenScenes = true;
        DestroyChildrenInUIContainer();
    }

    /// <summary>Runs once the new scene is in: the old scene's UI and assets go.</summary>
    private void DestroyScene()
    {
        GameUtilTool.ClearChild(SceneConstant.UIContainer);
        AdoptSceneUi();
        IsBetweenScenes = false;
        EngineLog.Info($"LoadScene: {sceneConstant} Complete!");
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
