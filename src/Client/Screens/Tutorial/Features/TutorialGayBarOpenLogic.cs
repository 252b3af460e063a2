using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>The guide to the night stall. It comes when a quest has opened the stall, and leads to its first gift.</summary>
public sealed class TutorialGayBarOpenLogic : TutorialFeatureLogic
{
    private const string Stall = MapScreen + "/ScrollView/ItemContainer/BtnGaybar";
    private const float SecondsUntilStallRests = 1.3f, SecondsFromGiftToPages = 0.7f;

    /// <summary>The name of the quest that has opened the stall, or an empty text while it is closed.</summary>
    public static string passName => Opener?.name ?? "";

    private static MChapterQuest? Opener => OpeningQuest.Cleared(DataManage.Parameters.gaybarCondition);

    /// <summary>A player who has already had a gift needs no guide.</summary>
    public static TriggerItem CreatTrigger() => NewsTrigger(
        FriendlyType.gayBarOpen, () => DataManage.Player.gaybarReceiveTime == 0 && CheclIsGaybarOpen(),
        () => new TutorialGayBarOpenLogic());

    public static bool CheclIsGaybarOpen()
    {
        // The server's settings may have no stall.
        if (DataManage.Parameters is not { gaybarRefreshTimeS: [_, ..], gaybarCondition: [_, ..] condition }) return false;
        EngineLog.Info("gaybarCondition:" + condition);
        if (Opener is not { } quest) return false;
        EngineLog.Info($"gaybar quest opened!{QuestProgress.LastClearedId(quest)}::{quest.id}");
        return true;
    }

    public override void UpdateLogic()
    {
        // On the map, the stall looks closed at first. Then the player sees how it opens.
        Announce(LanguageManager.Get("gaybarkaifangle2", passName), PrefabPaths.TUTORIAL_NEWS_OF_STALL)
            .SetAddBtnDo(() => GayBarScript.isHold = true);
        OnTheMap(map => map.Gaybar.TryOpenArenaAm());

        // This event comes when the map begins to zoom in on the stall.
        var visit = Guide.Press(Stall, "guideStallVisit")
            .SetGlobalEvent(GlobalEventType.TutorialWaitSomething).SetTimeDelay(SecondsUntilStallRests);

        // The stall isn't copied above the dark mask, as other controls are. So the mask needs a hole around its whole picture.
        visit.SetNotCloneBtn(true).SetAddBtnDo(() => View.LightSpotAround(Stall + "/body"));

        // The visit begins with a story scene. After it, the mask goes, so that the player can close the box with the gift.
        AddStep().SetGlobalEvent(GlobalEventType.OnNovraEnd).SetCheckOkDo(ZoomOutAndHideMask);
        AddStep().SetEventStr(EngineEventType.HIDE_MESSAGE_BOX).SetClickEndCall(() => View.SetMask(true));
        AddStep().SetTimeDelay(SecondsFromGiftToPages);
        Guide.Start(() => EndWithPages(GuidePageType.gaybar));
    }

    public override void Dispose()
    {
        base.Dispose();

        // The step that leads to the map sets these two values. If the guide ends before the map opens, the map must look as
        // usual.
        MapWorldQuestScript.isViewAll = false;
        GayBarScript.isHold = false;
    }

    private static void ZoomOutAndHideMask()
    {
        Map.zoomOutBtn.Clicked.Invoke();
        View.SetMask(false);
    }
}
