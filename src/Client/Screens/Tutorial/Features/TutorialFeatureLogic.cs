namespace Yorunami.Client;

/// <summary>The guide of a feature that has just opened, and the beats that such guides share.</summary>
public abstract class TutorialFeatureLogic : TutorialLogicAdapter
{
    protected const string WorldMap = "MapWorldQuest";

    private const float PartingSeconds = 0.7f;

    private readonly EventListeners listeners = new();

    protected static TutorialView View => TutorialViewController.Inst.ShowTutorialView();
    protected static MapWorldQuestScript Map => TutorialView.Find(WorldMap)!.Owner.Get<MapWorldQuestScript>()!;

    /// <summary>The sequence, which stops when the logic is disposed.</summary>
    protected ClickBtnMachine Guide { get; } = new();

    public override void StartLogic()
    {
        View.SetViewTop();
        UpdateLogic();
    }

    public abstract void UpdateLogic();

    public override void Dispose()
    {
        Guide.Stop();
        listeners.RemoveAll();
    }

    protected static bool FirstIs<T>(object?[] arguments) => arguments is [T, ..];

    /// <summary>A beat that only waits, and runs what it is given.</summary>
    protected ClickBtnMachine.MItem Beat() => Guide.Add(new ClickBtnMachine.MItem());

    /// <summary>On the result's last panel a box tells the news; until then the player is left alone.</summary>
    /// <param name="picture">The template that shows what the news is about.</param>
    /// <returns>The press on the way to the map.</returns>
    protected ClickBtnMachine.MItem AnnounceOnTheResult(string news, string picture, Func<bool>? isOpen = null)
    {
        View.SetMask(false);
        Beat().SetGlobalEvent(GlobalEventType.TutorialWaitSomething, IsTimeToTell)
            .SetCheckOkDo(() => MessageBoxManage.ShowOneBtnPopup(news, null, "ok", box => ResoucesManage.LoadPrefab(picture, box)));
        Beat().SetEventStr(EngineEventType.HIDE_MESSAGE_BOX, closed => news.Equals(closed.eventParams))
            .SetClickEndCall(() => View.SetMask(true));
        return Guide.Press("BattleResultWin/Panel_1/worldMapBtn", "guideToTheMap");

        bool IsTimeToTell(object?[] sent) => FirstIs<BattleResultPanelScript>(sent) && isOpen?.Invoke() != false;
    }

    protected void OnTheMap(Action<MapWorldQuestScript> act) =>
        Beat().SetGlobalEvent(GlobalEventType.OnViewShow, FirstIs<MapWorldQuestScript>).SetCheckOkDo(() => act(Map));

    /// <summary>Also after the box of a refusal, when what the sequence waits for would never come.</summary>
    protected void EndAfterTheNextBox(TutorialViewController.GuidePageType pages) =>
        listeners.Add(EngineEventType.HIDE_MESSAGE_BOX, _ =>
        {
            Guide.Stop();
            listeners.RemoveAll();
            View.HideFingerAndCircal();
            View.SetMask(true);
            TimeDelay.inst.Add(() => EndWithPages(pages), PartingSeconds, isRunTime: true);
        });

    /// <summary>The end disposes controller and overlay; the pages get new ones.</summary>
    protected void EndWithPages(TutorialViewController.GuidePageType pages)
    {
        End();
        TimeDelay.inst.Add(() => TutorialViewController.Inst.DoGuide(pages, fonce: true), 0.1f, isRunTime: true);
    }
}
