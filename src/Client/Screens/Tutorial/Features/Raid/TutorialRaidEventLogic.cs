using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>Shows the banner at home, and the way to the quests after which bosses are found.</summary>
public sealed class TutorialRaidEventLogic : RaidGuide
{
    private const string Corner = "MyPagePanel/Content/Left_Bottom/";

    private static readonly PerHost<bool> ToldOnTheMap = new();

    // Home comes to life before it leads on to another screen, and may lie under the day's notices or a box.
    private static bool IsHomeInFront => !MessageBoxManage.GetInstance().isPopupShowed
        && GameView.TryGetView<MyPage>() is { isFirstInitialize: false, IsAtRest: true };

    public static TriggerItem CreatTrigger() => new()
    {
        type = FriendlyType.raidEvent1,
        triggerEventType = GlobalEventType.OnMonoEnbale,
        triggerHandel = (_, sent) =>
            FirstIs<RaidEventMapWorld>(sent) ? !ToldOnTheMap.Value : FirstIs<RaidEventMypage>(sent) && IsHomeInFront,
        createLogic = () => new TutorialRaidEventLogic(),
    };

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
        BeginAt(Corner + "StoryBtn");
        Guide.Scene("tutorial_raid_0101");
        Flash(Corner + "RaidEventMypage(Clone)/pos/btn", seconds: 1);
        Flash(Corner + "StoryBtn", seconds: 1);
        Guide.Scene("tutorial_raid_0102");
        Guide.Press(Corner + "StoryBtn", "guideRaidSetOut");
        Guide.Scene("tutorial_raid_0103").SetGlobalEvent(GlobalEventType.OnViewShow, FirstIs<MapWorldQuestScript>);
        Guide.Start(End);
    }
}
