using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>
/// The first guide to the raid. It shows the raid's banner on the home screen, and the way to the quests in which bosses are
/// found.
/// </summary>
public sealed class TutorialRaidEventLogic : RaidGuide
{
    private const string Banner = "MyPagePanel/Content/Left_Bottom/RaidEventMypage(Clone)/pos/btn";

    private static readonly PerHost<bool> WasRaidToldOnTheMap = new();

    public static TriggerItem CreatTrigger() => new()
    {
        type = FriendlyType.raidEvent1,

        // The guide needs the raid's banner, and a home screen that is at rest. The first event comes with the banner, and the
        // second one with the home screen. Either event may come last, so IsTimeToTell checks for both things each time.
        triggerEventType = GlobalEventType.OnMonoEnbale,
        triggerHandel = IsTimeToTell,
        triggerEventTypeArr = [GlobalEventType.OnViewShow],
        triggerHandelArr = [IsTimeToTell],
        createLogic = () => new TutorialRaidEventLogic(),
    };

    private static bool IsTimeToTell(Enum e, object?[] sent)
    {
        // The map has a banner too. There the player only gets a message about the raid.
        var isBannerOnTheMap = FirstIs<RaidEventMapWorld>(sent);
        if (isBannerOnTheMap) return !WasRaidToldOnTheMap.Value;
        return IsHomeAtRest && TutorialView.Find(Banner) is { Owner.IsActive: true };
    }

    public override void StartLogic()
    {
        var isOnTheMap = GameView.TryGetView<MapWorldQuestScript>() != null;
        if (isOnTheMap)
        {
            WasRaidToldOnTheMap.Value = true;
            MessageBoxManage.Tell("raidBoss19");

            // The guide comes when the player is home again.
            Inst.Interrupt();
            return;
        }

        base.StartLogic();
    }

    public override void UpdateLogic()
    {
        WaitForScreenWith(MapButton);
        Guide.Scene("tutorial_raid_0101");
        Flash(Banner, seconds: 1);
        Flash(MapButton, seconds: 1);
        Guide.Scene("tutorial_raid_0102");
        Guide.Press(MapButton, "guideRaidSetOut");

        // This scene begins when the map is shown.
        Guide.Scene("tutorial_raid_0103").SetGlobalEvent(GlobalEventType.OnViewShow, FirstIs<MapWorldQuestScript>);
        Guide.Start(End);
    }
}
