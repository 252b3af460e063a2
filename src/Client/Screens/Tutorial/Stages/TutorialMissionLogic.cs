namespace Yorunami.Client;

/// <summary>The player takes the first mission's reward.</summary>
public sealed class TutorialMissionLogic() : TutorialHomeStageLogic(TutorialViewController.MType.mission)
{
    /// <summary>The reward has been seen.</summary>
    private const float RewardSeconds = 1.5f;

    protected override void Script(ClickBtnMachine guide)
    {
        Greet(guide, "0101_after_1");
        guide.Press(Home + "/Content/TaskBtn", "guideMissionOpen").SetTimeDelay(Moment).SetBtnRot();
        Explain(guide, "0101_after_2");
        guide.Press("Mission/ButtonUsually", "guideMissionTab").SetTimeDelay(Moment);
        guide.Press("Mission/ImageMask/Image/ItemArea/MissionItem", "guideMissionRow").SetTimeDelay(Moment).SetBtnRot();
        guide.Press("MissionDialogue/Button", "guideMissionTake").SetClickEndCall(EndApi);
        guide.Scene("0101_after_3").SetTimeDelay(RewardSeconds);
        Leave(guide, "Mission/ButtonClose").SetTimeDelay(0.3f);
    }
}
