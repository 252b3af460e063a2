namespace Yorunami.Client;

/// <summary>
/// A guide waits for its events without end, behind a mask, and after a refused request they may never come. When it does not go
/// on after a box, this offers the way back to the title, from where a stage begins again.
/// </summary>
public sealed class TutorialWatchdog : Component
{
    private const float PatienceSeconds = 8;

    [Wired] public TutorialView view = null!;

    private float? secondsSinceBox;

    // Between two lessons the first battle fights on by itself.
    private bool IsGuideGoingOn => !TutorialViewController.isTutorial || !view.maskImg.IsRunning || view.hand.IsRunning
        || NovraManager.Instance.IsPlaying || SceneConstant.changeSceneLoading.IsUp || GachaManager.GetInstance().IsDrawing
        || TutorialBattleManage.Inst is { pause: false };

    protected override void OnFrame()
    {
        if (!MessageBoxManage.IsIdle) secondsSinceBox = 0;
        else if (IsGuideGoingOn) secondsSinceBox = null;
        else if (!SceneConstant.waitPanle.Owner.IsActive) secondsSinceBox += Clock.UnscaledDelta;
        if (secondsSinceBox is not >= PatienceSeconds) return;
        secondsSinceBox = null;
        MessageBoxData.Unavoidable(LanguageManager.Get("tutorialStuck"), GameInitialization.Restart).Show();
    }
}
