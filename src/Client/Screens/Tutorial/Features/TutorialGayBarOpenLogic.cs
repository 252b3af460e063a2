using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>Leads to the night stall's first gift, once a quest has opened it.</summary>
public sealed class TutorialGayBarOpenLogic : TutorialFeatureLogic
{
    private const string Stall = WorldMap + "/ScrollView/ItemContainer/BtnGaybar";

    private static readonly PerHost<string> Passed = new(() => "");

    /// <summary>The name of the quest that opened it.</summary>
    public static string passName => Passed.Value;

    public static TriggerItem CreatTrigger() =>
        NewsTrigger(FriendlyType.gayBarOpen, CheclIsGaybarOpen, () => new TutorialGayBarOpenLogic());

    public static bool CheclIsGaybarOpen()
    {
        if (DataManage.Parameters is not { gaybarRefreshTimeS: [_, ..], gaybarCondition: [_, ..] condition }) return false;
        EngineLog.Info("gaybarCondition:" + condition);
        if (OpeningQuest.Cleared(condition) is not { } quest) return false;
        EngineLog.Info($"gaybar quest opened!{QuestProgress.Furthest(quest)}::{quest.id}");
        Passed.Value = quest.name;
        return true;
    }

    public override void UpdateLogic()
    {
        Announce(LanguageManager.Get("gaybarkaifangle2", passName), PrefabPaths.TUTORIAL_NEWS_OF_STALL)
            .SetAddBtnDo(() => MapWorldQuestScript.isViewAll = GayBarScript.isHold = true);
        OnTheMap(map => map.Gaybar.TryOpenArenaAm());

        // The box that follows is that of the gift.
        Guide.Press(Stall, "guideStallVisit").SetNotCloneBtn(true)
            .SetGlobalEvent(GlobalEventType.TutorialWaitSomething).SetTimeDelay(1.3f)
            .SetAddBtnDo(() => View.LightSpotAround(Stall + "/body"))
            .SetClickEndCall(() => EndAfterTheNextBox(GuidePageType.gaybar));
        Beat().SetGlobalEvent(GlobalEventType.OnNovraEnd).SetCheckOkDo(StepBack);
        Guide.Update();
    }

    public override void Dispose()
    {
        base.Dispose();
        MapWorldQuestScript.isViewAll = GayBarScript.isHold = false;
    }

    private static void StepBack()
    {
        Map.zoomOutBtn.Clicked.Invoke();
        View.SetMask(false);
    }
}
