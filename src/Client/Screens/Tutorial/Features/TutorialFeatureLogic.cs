namespace Yorunami.Client;

/// <summary>The base of the guides to features that have just opened.</summary>
public abstract class TutorialFeatureLogic : TutorialLogicAdapter
{
    protected const string MapScreen = "MapWorldQuest", MapButton = "MyPagePanel/Content/Left_Bottom/StoryBtn";

    protected static TutorialView View => TutorialViewController.Inst.ShowTutorialView();
    protected static MapWorldQuestScript Map => TutorialView.Find(MapScreen)!.Owner.Get<MapWorldQuestScript>()!;

    protected static bool IsHomeAtRest => GameView.TryGetView<MyPage>() is { IsAtRest: true };

    private static bool IsAtTheEndOfAStoryQuest
    {
        get
        {
            var isStoryQuest = MyPageManager.GetInstance().questType is QuestType.NormalNPC or QuestType.HardNPC;
            var lastPanelOfResult = GameView.TryGetView<BattleResultPanelScript>()?.panel_1;
            return isStoryQuest && lastPanelOfResult is { Owner.ActiveSelf: true };
        }
    }

    /// <summary>
    /// Whether the guide waits for another screen. If another screen opens while this is false, the guide can't go on, because
    /// its text is about the old screen.
    /// </summary>
    public bool AwaitsScreen => Guide.curItem?.AwaitsScreen == true;

    /// <summary>Whether the feature is closed to the player again, so that the guide is of no use any more.</summary>
    public virtual bool IsFeatureClosed => false;

    protected ClickBtnMachine Guide { get; } = new();

    public override void StartLogic()
    {
        View.SetViewTop();
        UpdateLogic();
    }

    /// <summary>Adds the steps of the guide, and starts them.</summary>
    public abstract void UpdateLogic();

    public override void Dispose() => Guide.Stop();

    /// <summary>
    /// The trigger for a guide to a feature that a quest has opened. The guide comes at the end of a quest or at home, as soon as
    /// the feature is open. So the player gets the guide even if the server has learned late that the quest was cleared.
    /// </summary>
    protected static TutorialViewController.TriggerItem NewsTrigger(
        TutorialViewController.FriendlyType feature, Func<bool> isOpen, Func<ITutorialLogic> createLogic)
    {
        return new()
        {
            type = feature,
            triggerEventTypeArr = [GlobalEventType.TutorialWaitSomething, GlobalEventType.OnViewShow],
            triggerHandelArr = [IsTimeToTell, IsTimeToTell],
            createLogic = createLogic,
        };

        bool IsTimeToTell(Enum e, object?[] sent) => (IsAtTheEndOfAStoryQuest || IsHomeAtRest) && isOpen();
    }

    protected static bool FirstIs<T>(object?[] arguments) => arguments is [T, ..];

    /// <summary>
    /// Adds a step without a scene or a press. It waits for its event, if one is set. Then it calls the action of SetCheckOkDo,
    /// and after that the action of SetClickEndCall.
    /// </summary>
    protected ClickBtnMachine.MItem AddStep() => Guide.Add(new ClickBtnMachine.MItem());

    /// <summary>
    /// Adds the first step. If the control isn't there when the screen has opened, the guide is interrupted and comes another
    /// time.
    /// </summary>
    protected void WaitForScreenWith(string control)
    {
        // If no screen is opening, the step doesn't wait for the event, but still calls InterruptIfGone.
        AddStep().SetIsSkipCheck(() => !SceneConstant.changePageLoading.IsRunning)
            .SetEventStr(EngineEventType.OnChangeViewEnd).SetClickEndCall(InterruptIfGone);

        void InterruptIfGone()
        {
            if (TutorialView.Find(control)?.Owner is not { IsActive: true }) TutorialViewController.Inst.Interrupt();
        }
    }

    protected void SceneOnNextScreen(string label) => Guide.Scene(label).SetEventStr(EngineEventType.OnChangeViewEnd);

    /// <summary>
    /// Adds steps that tell the player in a box that the feature has opened. When the box is closed, the guide counts as done.
    /// </summary>
    /// <param name="inset">What the box shows besides the text. See <see cref="MessageBoxData.inset"/>.</param>
    protected void Tell(string news, Func<SceneObject, SceneObject?>? inset = null)
    {
        AddStep().SetCheckOkDo(() =>
        {
            View.SetMask(false);
            MessageBoxManage.ShowOneBtnPopup(news, enterLabel: "ok", inset: inset);
        });

        // The event of a closed box carries the box's text.
        AddStep().SetEventStr(EngineEventType.HIDE_MESSAGE_BOX, closed => news.Equals(closed.eventParams)).SetClickEndCall(() =>
        {
            View.SetMask(true);
            TutorialViewController.Inst.SetStepEnd(TutorialViewController.Inst.curFriendlyPreStep);
        });
    }

    /// <summary>
    /// Adds steps that tell the player that the feature has opened, and then lead to the map. Returns the last step, in which the
    /// player presses the button to the map.
    /// </summary>
    /// <param name="picture">The path of the template for the picture in the box.</param>
    protected ClickBtnMachine.MItem Announce(string news, string picture)
    {
        var buttonToTheMap = IsAtTheEndOfAStoryQuest ? "BattleResultWin/Panel_1/worldMapBtn" : MapButton;
        WaitForScreenWith(buttonToTheMap);
        Tell(news, box => ResoucesManage.LoadPrefab(picture, box));

        // With isViewAll, the whole map is shown. Otherwise the map would show the district of the last quest from near, and the
        // new place might be out of sight.
        return Guide.Press(buttonToTheMap, "guideToTheMap").SetClickEndCall(() => MapWorldQuestScript.isViewAll = true);
    }

    protected void OnTheMap(Action<MapWorldQuestScript> act) =>
        AddStep().SetGlobalEvent(GlobalEventType.OnViewShow, FirstIs<MapWorldQuestScript>).SetCheckOkDo(() => act(Map));

    /// <summary>
    /// Ends the guide, and shows pages about the feature. They come a moment later, because the end of the guide destroys the
    /// overlay, and the pages need a new one.
    /// </summary>
    protected void EndWithPages(TutorialViewController.GuidePageType pages)
    {
        // endCall may show a message about a new day, and the pages would cover this message. The pages check for a new day
        // themselves when the player closes them.
        TutorialViewController.Inst.endCall = null;
        End();
        const float RealSeconds = 0.1f;
        TimeDelay.inst.Add(() => TutorialViewController.Inst.DoGuide(pages, fonce: true), RealSeconds, isRunTime: true);
    }
}
