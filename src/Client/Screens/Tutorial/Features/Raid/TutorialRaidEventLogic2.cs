using static Yorunami.Client.TutorialViewController;

namespace Yorunami.Client;

/// <summary>
/// The second guide to the raid. It comes when the player has found a boss for the first time, and shows how to call for help,
/// how to fight the boss, and the penlights that this costs.
/// </summary>
public sealed class TutorialRaidEventLogic2 : RaidGuide
{
    private const string Window = "BattleResultWin/RaidBattleTrigger(Clone)/content/win/";
    private const string HelpButton = Window + "btn1", FightButton = Window + "btn2";
    private const string Penlights = "StandbyUI/enPos/RaidEnPanel(Clone)/bg";

    public static TriggerItem CreatTrigger() => new()
    {
        type = FriendlyType.raidEvent2,
        triggerEventType = GlobalEventType.TutorialWaitSomething,
        triggerHandel = (_, sent) => FirstIs<RaidBattleTrigger>(sent),
        createLogic = () => new TutorialRaidEventLogic2(),
    };

    public override void UpdateLogic()
    {
        WaitForScreenWith(FightButton);
        Guide.Scene("tutorial_raid_0201");

        var callForHelp = Guide.Press(HelpButton, "guideRaidHelp", handFromBelow: true).SetClickEndCall(TellOfTheCall);

        // A second press would take the call for help back. So if the player has already called, the press is skipped, but
        // TellOfTheCall follows all the same.
        callForHelp.SetIsSkipCheck(HasCalled);

        // When the player has closed the message box, the mask comes back, and this scene begins.
        Guide.Scene("tutorial_raid_0202")
            .SetGlobalEvent(GlobalEventType.OnMonoDisable, FirstIs<MessageBox>).SetCheckOkDo(() => View.SetMask(true));
        Guide.Press(FightButton, "guideRaidFight", handFromBelow: true);
        Flash(Penlights, CircleSeconds).SetGlobalEvent(GlobalEventType.OnChangeViewEnd);
        Guide.Scene("tutorial_raid_0203");
        Guide.Start(End);
    }

    private static bool HasCalled() => TutorialView.Find(HelpButton + "/helpOn") is { Owner.ActiveSelf: true };

    private static void TellOfTheCall()
    {
        Offers.Notice(LanguageManager.Get("raidBoss18")).Show();

        // Without the mask, the player can close the message box.
        View.SetMask(false);
    }
}
