/*
 * Queues the guide's steps from the home screen to the disc panel and back, and the base class
 * runs them one after the other. A step waits for its event, if it has one, then for its delay,
 * and only then asks for a press. The stage is saved before the way home, at the press that equips
 * the disc.
 */
namespace Yorunami.Client;

/// <summary>The stage of the tutorial in which the player equips the main unit with a first disc.</summary>
public sealed class TutorialDiscLogic() : TutorialHomeStageLogic(TutorialViewController.MType.disc)
{
    private const string Detail = "UnitAttributeUI/AlphaChangeCont/", Board = "UnitAttributeUI/Disk/AlphaChangePanel/";
    private const float SecondsFromTabToEditButton = 0.3f, SecondsFromPanelToSlot = 0.2f;
    private const float SecondsToLookAtTheDisc = 2, SecondsFromDiscsToWayHome = 1;

    protected override void Script(ClickBtnMachine guide)
    {
        BeginWithScene(guide, "0000_10_after");
        ChooseFromUnitMenu(guide, "UnitylBtn", "guideDiscOpen");
        SceneOnNextScreen(guide, "0000_11_after");
        guide.Press(Detail + "TableBtnCont/DiscBtn", "guideDiscTab").SetTimeDelay(Moment);
        guide.Press(Detail + "Disc/EditBtn", "guideDiscEdit").SetTimeDelay(SecondsFromTabToEditButton);
        // The opened unit menu is announced by the same event, so the check lets the step go on
        // only when the parameter is the unit screen.
        guide.Press(Board + "EmquipedItemsArea/ImageDisk1", "guideDiscSlot")
            .SetEventStr(EngineEventType.TutorialWaitSomeThing, IsDiscPanelOpen).SetTimeDelay(SecondsFromPanelToSlot);
        guide.Press("UnitAttributeUI/Disk/PosChangePanel/ItemsList/ItemsMask/ItemsArea/DiskItem", "guideDiscPick");

        guide.Press(Board + "ImageDiskInfoDown/ButtonEmquip", "guideDiscWear").SetClickEndCall(EndApi);
        // The word is chosen after the two seconds: guideDiscLeave if a disc is worn by then,
        // otherwise guideDiscClose.
        LeaveAfter(guide, IsDiscWorn, Board + "ButtonClose", wordIfDone: "guideDiscLeave", wordIfNot: "guideDiscClose")
            .SetTimeDelay(SecondsToLookAtTheDisc);
        Leave(guide, Detail + "CloseBtn").SetTimeDelay(SecondsFromDiscsToWayHome);
        WaitForHome(guide);
    }

    // The screen with the units sends itself with this event when its disc panel has opened.
    private static bool IsDiscPanelOpen(EngineEvent e) => e.eventParams is UnitAttributeUI;

    private static bool IsDiscWorn() => DataManage.GetInstance().discList.Exists(disc => disc.IsWorn);
}
