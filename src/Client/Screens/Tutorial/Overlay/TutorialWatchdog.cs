namespace Yorunami.Client;

/// <summary>
/// A guide waits for its events without end, behind a mask, and after a refusal, or where something has closed, they may never
/// come. When a stage doesn't go on, this offers the way back to the title, from where it begins again. Any other guide goes with
/// its screen, and has two seconds to point at something that can be pressed. It comes again at its next occasion.
/// </summary>
public sealed class TutorialWatchdog : Component
{
    private const float PatienceSeconds = 30, PatienceAfterABox = 8, PatienceWithGuides = 2;

    [Wired] public TutorialView view = null!;

    private float seconds, patience = PatienceSeconds;

    // Between two lessons the first battle fights on by itself.
    private bool IsStageGoingOn => !view.maskImg.IsRunning || view.hand.IsRunning
        || NovraManager.Instance.IsPlaying || SceneConstant.changeSceneLoading.IsUp || GachaManager.GetInstance().IsDrawing
        || TutorialBattleManage.Inst is { pause: false };

    private bool IsInSight =>
        view.hand.IsRunning || view.circalEffect.Owner.IsActive || view.tutorialGuideView.Owner.IsActive;

    private bool IsScreenLeaving => SceneConstant.changePageLoading.IsCovering
        && view.controller.curLogic is TutorialFeatureLogic { AwaitsScreen: false };

    private bool IsGuideMoot => view.controller.curLogic is TutorialFeatureLogic { IsMoot: true };

    private static bool IsSomethingUnderWay => !MessageBoxManage.IsIdle || NovraManager.Instance.IsPlaying
        || SceneConstant.changePageLoading.IsRunning || SceneConstant.changeSceneLoading.IsUp || SceneConstant.waitPanle.IsRunning
        || (GameView.TryGetView<MapWorldQuestScript>() is { Owner.IsActive: true } map && (map.isShowMapAm || map.inputBlock.ActiveSelf))
        || GameView.TryGetView<RaidEventView>() is { Owner.IsActive: true, Window: not null };

    /// <summary>What the guide shows now takes so long.</summary>
    public void Allow(float show) => seconds = -show;

    protected override void OnFrame()
    {
        if (TutorialViewController.isTutorial) WatchStage();
        else if (IsScreenLeaving || IsGuideMoot) view.controller.Interrupt();
        else if (IsInSight || IsSomethingUnderWay) seconds = Math.Min(seconds, 0);
        else if ((seconds += Clock.UnscaledDelta) > PatienceWithGuides) view.controller.Interrupt();
    }

    private void WatchStage()
    {
        if (!MessageBoxManage.IsIdle) (seconds, patience) = (0, PatienceAfterABox);
        else if (IsStageGoingOn) (seconds, patience) = (0, PatienceSeconds);
        else if (!SceneConstant.waitPanle.Owner.IsActive) seconds += Clock.UnscaledDelta;
        if (seconds < patience) return;
        (seconds, patience) = (0, PatienceSeconds);
        MessageBoxData.Unavoidable(LanguageManager.Get("tutorialStuck"), GameInitialization.Restart).Show();
    }
}
