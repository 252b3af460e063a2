using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>Leads to the night stall's first gift, once a quest has opened it.</summary>
public sealed class TutorialGayBarOpenLogic : TutorialFeatureLogic
{
    private const string Stall = WorldMap + "/ScrollView/ItemContainer/BtnGaybar";
    private const float PartingSeconds = 0.7f;

    private static readonly PerHost<string> Passed = new(() => "");

    /// <summary>The name of the quest that opened it.</summary>
    public static string passName => Passed.Value;

    /// <summary>Whoever has been cut off and has found there alone needs no guide.</summary>
    public static TriggerItem CreatTrigger() => NewsTrigger(
        FriendlyType.gayBarOpen, () => DataManage.Player.gaybarReceiveTime == 0 && CheclIsGaybarOpen(),
        () => new TutorialGayBarOpenLogic());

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
            .SetAddBtnDo(() => GayBarScript.isHold = true);
        OnTheMap(map => map.Gaybar.TryOpenArenaAm());
        Guide.Press(Stall, "guideStallVisit").SetNotCloneBtn(true)
            .SetGlobalEvent(GlobalEventType.TutorialWaitSomething).SetTimeDelay(1.3f)
            .SetAddBtnDo(() => View.LightSpotAround(Stall + "/body"));
        Beat().SetGlobalEvent(GlobalEventType.OnNovraEnd).SetCheckOkDo(StepBack);

        // The box that follows is that of the gift.
        Beat().SetEventStr(EngineEventType.HIDE_MESSAGE_BOX).SetClickEndCall(() => View.SetMask(true));
        Beat().SetTimeDelay(PartingSeconds).SetCheckOkDo(() => EndWithPages(GuidePageType.gaybar));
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
