namespace Yorunami.Client;

/// <summary>The guide of a feature that has just opened, and the beats that such guides share.</summary>
public abstract class TutorialFeatureLogic : TutorialLogicAdapter
{
    protected const string WorldMap = "MapWorldQuest", SetOut = "MyPagePanel/Content/Left_Bottom/StoryBtn";

    protected static TutorialView View => TutorialViewController.Inst.ShowTutorialView();
    protected static MapWorldQuestScript Map => TutorialView.Find(WorldMap)!.Owner.Get<MapWorldQuestScript>()!;

    protected static bool IsHomeAtRest => GameView.TryGetView<MyPage>() is { IsAtRest: true };

    private static bool IsAtTheEndOfAStoryQuest => GameView.TryGetView<BattleResultPanelScript>() is { panel_1.Owner.ActiveSelf: true }
        && MyPageManager.GetInstance().questType is QuestType.NormalNPC or QuestType.HardNPC;

    /// <summary>It leads to another screen now. Any other that comes takes the place of what it speaks of.</summary>
    public bool AwaitsScreen => Guide.curItem?.AwaitsScreen == true;

    /// <summary>The feature is closed to the player again.</summary>
    public virtual bool IsMoot => false;

    /// <summary>The sequence, which stops when the logic is disposed.</summary>
    protected ClickBtnMachine Guide { get; } = new();

    public override void StartLogic()
    {
        View.SetViewTop();
        UpdateLogic();
    }

    public abstract void UpdateLogic();

    public override void Dispose() => Guide.Stop();

    /// <summary>Whoever hasn't had the news gets it, however late the server has heard of the victory.</summary>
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

    /// <summary>A beat that only waits, and runs what it is given.</summary>
    protected ClickBtnMachine.MItem Beat() => Guide.Add(new ClickBtnMachine.MItem());

    /// <summary>A screen announces itself while it is still covered. If another has come by then, the guide hasn't begun.</summary>
    protected void BeginAt(string control) =>
        Beat().SetEventStr(EngineEventType.OnChangeViewEnd).SetIsSkipCheck(() => !SceneConstant.changePageLoading.IsRunning)
            .SetClickEndCall(() =>
            {
                if (TutorialView.Find(control)?.Owner is not { IsActive: true }) TutorialViewController.Inst.Interrupt();
            });

    /// <summary>Says that the feature has opened. Once that has been read, the guide counts as done.</summary>
    /// <param name="inset">As <see cref="MessageBoxData.inset"/>.</param>
    protected void Tell(string news, Func<SceneObject, SceneObject?>? inset = null)
    {
        Beat().SetCheckOkDo(() =>
        {
            View.SetMask(false);
            MessageBoxManage.ShowOneBtnPopup(news, null, "ok", inset);
        });
        Beat().SetEventStr(EngineEventType.HIDE_MESSAGE_BOX, closed => news.Equals(closed.eventParams)).SetClickEndCall(() =>
        {
            View.SetMask(true);
            TutorialViewController.Inst.SetStepEnd(TutorialViewController.Inst.curFriendlyPreStep);
        });
    }

    /// <param name="picture">The template that shows what the news is about.</param>
    /// <returns>The press on the way to the map.</returns>
    protected ClickBtnMachine.MItem Announce(string news, string picture)
    {
        var way = IsAtTheEndOfAStoryQuest ? "BattleResultWin/Panel_1/worldMapBtn" : SetOut;
        BeginAt(way);
        Tell(news, box => ResoucesManage.LoadPrefab(picture, box));

        // From near, where the district of the last quest is shown, what the news is about may be out of sight.
        return Guide.Press(way, "guideToTheMap").SetClickEndCall(() => MapWorldQuestScript.isViewAll = true);
    }

    protected void OnTheMap(Action<MapWorldQuestScript> act) =>
        Beat().SetGlobalEvent(GlobalEventType.OnViewShow, FirstIs<MapWorldQuestScript>).SetCheckOkDo(() => act(Map));

    /// <summary>The end disposes controller and overlay; the pages get new ones.</summary>
    protected void EndWithPages(TutorialViewController.GuidePageType pages)
    {
        // The news of a new day has waited for the guide. It would lie beneath the pages, whose end asks for it again.
        TutorialViewController.Inst.endCall = null;
        End();
        TimeDelay.inst.Add(() => TutorialViewController.Inst.DoGuide(pages, fonce: true), 0.1f, isRunTime: true);
    }
}
