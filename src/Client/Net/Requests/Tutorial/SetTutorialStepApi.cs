namespace Yorunami.Client;

public sealed class SetTutorialStepApi : ServiceAPI
{
    public const int Finished = 999;

    /// <summary>Holds the main tutorial's step, from which the next start tells what to download.</summary>
    public const string CacheEntry = "isTutorial";

    public delegate void SetTutorialCallBack();

    public SetTutorialCallBack? callBack { get; set; }

    public void SetTutorialStep(int stepValue)
    {
        Log.Warning("新手结束API请求：" + stepValue);
        needLoadingView = stepValue == Finished;
        Launch(ApiPaths.SET_TUTOTIAL_STEP_VALUE, ("playerId", CachedPlayerId), ("tutorialStep", stepValue));
        Cookies.WriteInData(CacheEntry, $"{stepValue}");
    }

    /// <summary>Saves which feature tutorials are done.</summary>
    public void SetFriendlyTutorialStep(int stepValue)
    {
        needLoadingView = false;
        Launch(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, ("playerId", CachedPlayerId), ("tutorialStep", stepValue));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        callBack?.Invoke();
        if (DataManage.GetInstance().playerData?.tutorialStep == Finished) EngineEventManager.Post(EngineEventType.TUTORIAL_END);
    }
}
