namespace Yorunami.Client;

/// <summary>The player takes the first mission's reward. Whoever has none, after a refusal and a defeat, isn't told of one.</summary>
public sealed class TutorialMissionLogic() : TutorialHomeStageLogic(TutorialViewController.MType.mission)
{
    /// <summary>The reward has been seen.</summary>
    private const float RewardSeconds = 1.5f;

    protected override void Script(ClickBtnMachine guide)
    {
        var isDue = DataManage.GetInstance().missionData.completeUsuallyCount > 0;
        Greet(guide, "0101_after_1");
        guide.Press(Home + "/Content/TaskBtn", "guideMissionOpen").SetTimeDelay(Moment).SetBtnRot();
        Explain(guide, "0101_after_2");
        guide.Press("Mission/ButtonUsually", "guideMissionTab").SetTimeDelay(Moment);
        guide.Press("Mission/ImageMask/Image/ItemArea/MissionItem", isDue ? "guideMissionRow" : "guideMissionLook")
            .SetTimeDelay(Moment).SetBtnRot();
        guide.Press("MissionDialogue/Button", isDue ? "guideMissionTake" : null).SetClickEndCall(EndApi);
        if (isDue) guide.Scene("0101_after_3").SetTimeDelay(RewardSeconds);
        Leave(guide, "Mission/ButtonClose").SetTimeDelay(0.3f);
    }
}
