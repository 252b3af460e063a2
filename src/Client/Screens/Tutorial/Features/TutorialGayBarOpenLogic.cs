using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>Leads from the result of the quest that opens the night stall to its first gift.</summary>
public sealed class TutorialGayBarOpenLogic : TutorialFeatureLogic
{
    private const string Stall = WorldMap + "/ScrollView/ItemContainer/BtnGaybar";

    private readonly EventListeners listeners = new();

    /// <summary>The name of the quest that opened it.</summary>
    public static string passName { get; private set; } = "";

    public static TriggerItem CreatTrigger() => new()
    {
        type = FriendlyType.gayBarOpen,
        triggerEventType = GlobalEventType.FirstClear,
        triggerHandel = (_, _) => CheclIsGaybarOpen(),
        createLogic = () => new TutorialGayBarOpenLogic(),
    };

    public static bool CheclIsGaybarOpen()
    {
        if (DataManage.Parameters is not { gaybarRefreshTimeS: [_, ..], gaybarCondition: [_, ..] condition }) return false;
        EngineLog.Info("gaybarCondition:" + condition);
        if (OpeningQuest.JustCleared(condition) is not { } quest) return false;
        if (quest is MQuest && MyPageManager.GetInstance().questType != QuestType.NormalNPC) return false;
        EngineLog.Info($"gaybar quest opened!{QuestProgress.Furthest(quest)}::{quest.id}");
        passName = quest.name;
        return true;
    }

    public override void UpdateLogic()
    {
        AnnounceOnTheResult(LanguageManager.Get("gaybarkaifangle2", passName))
            .SetAddBtnDo(() => MapWorldQuestScript.isViewAll = GayBarScript.isHold = true);
        OnTheMap(map => map.Gaybar.TryOpenArenaAm());

        // The box of the gift ends the guide. So does that of a refusal, after which no scene would ever come.
        Guide.Press(Stall, "guideStallVisit").SetNotCloneBtn(true)
            .SetGlobalEvent(GlobalEventType.TutorialWaitSomething).SetTimeDelay(1.3f)
            .SetClickEndCall(() => listeners.Add(EngineEventType.HIDE_MESSAGE_BOX, _ => TakeLeave()));
        Beat().SetGlobalEvent(GlobalEventType.OnNovraEnd).SetCheckOkDo(StepBack);
        Guide.Update();
    }

    public override void Dispose()
    {
        base.Dispose();
        listeners.RemoveAll();
        MapWorldQuestScript.isViewAll = GayBarScript.isHold = false;
    }

    private static void StepBack()
    {
        Map.zoomOutBtn.Clicked.Invoke();
        View.SetMask(false);
    }

    private void TakeLeave()
    {
        Guide.Stop();
        listeners.RemoveAll();
        View.SetMask(true);
        TimeDelay.inst.Add(() => EndWithPages(GuidePageType.gaybar), 0.7f, isRunTime: true);
    }
}
