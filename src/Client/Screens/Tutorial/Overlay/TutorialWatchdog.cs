namespace Yorunami.Client;

/// <summary>
/// Notices when a guide is stuck. A guide waits for events behind its mask, and they may never come, for example after the server
/// has refused something.
/// <para>
/// If a stage of the main tutorial doesn't go on, this offers to go back to the title, from where the stage begins again.
/// </para>
/// <para>
/// The guide to a feature is interrupted if its screen disappears, or if for two seconds it doesn't point at anything. It then
/// comes another time.
/// </para>
/// </summary>
public sealed class TutorialWatchdog : Component
{
    private const float SecondsUntilStageIsStuck = 30, SecondsUntilGuideIsStuck = 2;

    // A message box may have told of a refusal, after which the stage's event never comes.
    private const float SecondsUntilStageIsStuckAfterABox = 8;

    [Wired] public TutorialView view = null!;

    // Below 0 while the guide has been given more time.
    private float idleSeconds;
    private float secondsUntilStuck = SecondsUntilStageIsStuck;

    private bool IsPlayersTurn => !view.maskImg.IsRunning || view.hand.IsRunning;

    private static bool IsStageBusy => NovraManager.Instance.IsPlaying || SceneConstant.changeSceneLoading.IsUp
        || GachaManager.GetInstance().IsDrawing || TutorialBattleManage.Inst is { pause: false };

    private bool IsGuideInSight =>
        view.hand.IsRunning || view.circalEffect.Owner.IsActive || view.tutorialGuideView.Owner.IsActive;

    private bool IsGuideLosingItsScreen => SceneConstant.changePageLoading.IsCovering
        && view.controller.curLogic is TutorialFeatureLogic { AwaitsScreen: false };

    private bool IsGuidesFeatureClosed => view.controller.curLogic is TutorialFeatureLogic { IsFeatureClosed: true };

    private static bool IsGuideBusy => !MessageBoxManage.IsIdle || NovraManager.Instance.IsPlaying
        || IsLoading || IsMapBusy || IsRaidWindowOpen;

    private static bool IsLoading => SceneConstant.changePageLoading.IsRunning || SceneConstant.changeSceneLoading.IsUp
        || IsServerAwaited;

    private static bool IsServerAwaited => SceneConstant.waitPanle.Owner.IsActive;

    private static bool IsMapBusy => GameView.TryGetView<MapWorldQuestScript>() is { Owner.IsActive: true } map
        && (map.isShowMapAm || map.inputBlock.ActiveSelf);

    private static bool IsRaidWindowOpen => GameView.TryGetView<RaidEventView>() is { Owner.IsActive: true, Window: not null };

    /// <summary>For a guide that shows something that the watchdog doesn't notice.</summary>
    public void GiveMoreTime(float seconds) => idleSeconds = -seconds;

    protected override void OnFrame()
    {
        if (TutorialViewController.isTutorial) WatchStage();
        else WatchGuide();
    }

    private void WatchGuide()
    {
        if (IsGuideLosingItsScreen || IsGuidesFeatureClosed)
        {
            view.controller.Interrupt();
            return;
        }

        if (IsGuideInSight || IsGuideBusy)
        {
            // Begins to count anew, but keeps the time that the guide has been given in addition.
            idleSeconds = Math.Min(idleSeconds, 0);
            return;
        }

        idleSeconds += Clock.UnscaledDelta;
        if (idleSeconds > SecondsUntilGuideIsStuck) view.controller.Interrupt();
    }

    private void WatchStage()
    {
        if (!MessageBoxManage.IsIdle) BeginAnew(SecondsUntilStageIsStuckAfterABox);
        else if (IsPlayersTurn || IsStageBusy) BeginAnew(SecondsUntilStageIsStuck);
        else if (!IsServerAwaited) idleSeconds += Clock.UnscaledDelta;
        if (idleSeconds < secondsUntilStuck) return;

        BeginAnew(SecondsUntilStageIsStuck);
        MessageBoxData.Unavoidable(LanguageManager.Get("tutorialStuck"), GameInitialization.Restart).Show();
    }

    private void BeginAnew(float secondsUntilStuck)
    {
        idleSeconds = 0;
        this.secondsUntilStuck = secondsUntilStuck;
    }
}
