namespace Yorunami.Client;

/// <summary>
/// A guide waits for its events without end, behind a mask, and after a refusal, or where something has closed, they may never
/// come. When it doesn't go on, this offers the way back to the title, from where a stage begins again.
/// </summary>
public sealed class TutorialWatchdog : Component
{
    private const float PatienceSeconds = 30, PatienceAfterABox = 8;

    [Wired] public TutorialView view = null!;

    private float seconds, patience = PatienceSeconds;

    // Between two lessons the first battle fights on by itself.
    private bool IsGuideGoingOn => !TutorialViewController.isTutorial || !view.maskImg.IsRunning || view.hand.IsRunning
        || NovraManager.Instance.IsPlaying || SceneConstant.changeSceneLoading.IsUp || GachaManager.GetInstance().IsDrawing
        || TutorialBattleManage.Inst is { pause: false };

    protected override void OnFrame()
    {
        if (!MessageBoxManage.IsIdle) (seconds, patience) = (0, PatienceAfterABox);
        else if (IsGuideGoingOn) (seconds, patience) = (0, PatienceSeconds);
        else if (!SceneConstant.waitPanle.Owner.IsActive) seconds += Clock.UnscaledDelta;
        if (seconds < patience) return;
        (seconds, patience) = (0, PatienceSeconds);
        MessageBoxData.Unavoidable(LanguageManager.Get("tutorialStuck"), GameInitialization.Restart).Show();
    }
}
