using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>
/// The first guide to the raid. It shows the raid's banner on the home screen, and the way to the quests in which bosses are
/// found.
/// </summary>
public sealed class TutorialRaidEventLogic : RaidGuide
{
    private const string Banner = "MyPagePanel/Content/Left_Bottom/RaidEventMypage(Clone)/pos/btn";

    // Whether the player has already been told on the map that there is a raid.
    private static readonly PerHost<bool> ToldOnTheMap = new();

    public static TriggerItem CreatTrigger() => new()
    {
        type = FriendlyType.raidEvent1,
        triggerEventType = GlobalEventType.OnMonoEnbale,
        triggerHandel = IsTimeToTell,
        triggerEventTypeArr = [GlobalEventType.OnViewShow],
        triggerHandelArr = [IsTimeToTell],
        createLogic = () => new TutorialRaidEventLogic(),
    };

    private static bool IsTimeToTell(Enum e, object?[] sent)
    {
        if (FirstIs<RaidEventMapWorld>(sent)) return !ToldOnTheMap.Value;

        // The banner may appear before the home screen has come to rest, or after.
        return IsHomeAtRest && TutorialView.Find(Banner) is { Owner.IsActive: true };
    }

    /// <summary>
    /// Starts the guide on the home screen. On the map, this only tells the player that there is a raid, and the guide comes
    /// when they are home again.
    /// </summary>
    public override void StartLogic()
    {
        if (GameView.TryGetView<MapWorldQuestScript>() == null)
        {
            base.StartLogic();
            return;
        }

        ToldOnTheMap.Value = true;
        MessageBoxManage.Tell("raidBoss19");
        Inst.Interrupt();
    }

    public override void UpdateLogic()
    {
        WaitForScreenWith(SetOut);
        Guide.Scene("tutorial_raid_0101");
        Flash(Banner, seconds: 1);
        Flash(SetOut, seconds: 1);
        Guide.Scene("tutorial_raid_0102");
        Guide.Press(SetOut, "guideRaidSetOut");
        Guide.Scene("tutorial_raid_0103").SetGlobalEvent(GlobalEventType.OnViewShow, FirstIs<MapWorldQuestScript>);
        Guide.Start(End);
    }
}
