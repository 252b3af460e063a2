using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>Shows the banner at home, and the way to the quests after which bosses are found.</summary>
public sealed class TutorialRaidEventLogic : RaidGuide
{
    private const string Banner = "MyPagePanel/Content/Left_Bottom/RaidEventMypage(Clone)/pos/btn";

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

    // The banner may have come before home was at rest.
    private static bool IsTimeToTell(Enum e, object?[] sent) => FirstIs<RaidEventMapWorld>(sent)
        ? !ToldOnTheMap.Value
        : IsHomeAtRest && TutorialView.Find(Banner) is { Owner.IsActive: true };

    /// <summary>On the map it only says so, and leaves the player free until the banner at home starts it again.</summary>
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
        BeginAt(SetOut);
        Guide.Scene("tutorial_raid_0101");
        Flash(Banner, seconds: 1);
        Flash(SetOut, seconds: 1);
        Guide.Scene("tutorial_raid_0102");
        Guide.Press(SetOut, "guideRaidSetOut");
        Guide.Scene("tutorial_raid_0103").SetGlobalEvent(GlobalEventType.OnViewShow, FirstIs<MapWorldQuestScript>);
        Guide.Start(End);
    }
}
