/*
 * Reports tutorial progress to the server, either the main tutorial's step, which is also kept in
 * the cookies, or that of the feature tutorials.
 */
namespace Yorunami.Client;

public sealed class SetTutorialStepApi : ServiceAPI
{
    public void SetTutorialStep(int stepValue)
    {
        Log.Warning("新手结束API请求：" + stepValue);
        // Only the finishing step shows the wait panel.
        needLoadingView = stepValue == TutorialSteps.Finished;
        Launch(ApiPaths.SET_TUTOTIAL_STEP_VALUE, Me, ("tutorialStep", stepValue));
        // Written without waiting for the reply, so it stays even if the server refuses the step.
        Cookies.GetInstance().WriteInData(Cookies.TutorialKey, $"{stepValue}");
    }

    /// <summary>Stores which tutorials about single features the player has finished.</summary>
    public void SetFriendlyTutorialStep(int stepValue)
    {
        needLoadingView = false;
        checkNewDay = false;
        Launch(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, Me, ("tutorialStep", stepValue));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        // Both kinds of request end here, so a feature tutorial's reply can post this too.
        if (!TutorialViewController.isTutorial) EngineEventManager.Post(EngineEventType.TUTORIAL_END);
    }
}
