namespace Yorunami.Client;

/// <summary>
/// The main tutorial waits for its events without end, behind a mask. When one fails to come, as after a refused request, this
/// offers the way back to the title, from where the stage begins again.
/// </summary>
public sealed class TutorialWatchdog : Component
{
    private const float PatienceSeconds = 30;

    [Wired] public TutorialView view = null!;

    private float secondsShutOut;

    private bool IsPlayerShutOut =>
        TutorialViewController.isTutorial && view.controller.curLogic is not null && view.IsShut
        && !NovraManager.Instance.IsPlaying && !SceneConstant.changeSceneLoading.IsUp && !SceneConstant.waitPanle.Owner.IsActive;

    protected override void OnFrame()
    {
        secondsShutOut = IsPlayerShutOut ? secondsShutOut + Clock.UnscaledDelta : 0;
        if (secondsShutOut < PatienceSeconds) return;
        secondsShutOut = 0;
        MessageBoxData.Unavoidable(LanguageManager.Get("tutorialStuck"), GameInitialization.Restart).Show();
    }
}
