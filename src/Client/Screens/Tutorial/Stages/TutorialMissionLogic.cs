namespace Yorunami.Client;

/// <summary>
/// The stage of the tutorial in which the player takes the reward of a first mission. If none is fulfilled, because the server
/// has refused something or a battle was lost, the guide only shows the missions.
/// </summary>
public sealed class TutorialMissionLogic() : TutorialHomeStageLogic(TutorialViewController.MType.mission)
{
    private const float RewardSeconds = 1.5f;

    protected override void Script(ClickBtnMachine guide)
    {
        var isFulfilled = DataManage.GetInstance().missionData.completeUsuallyCount > 0;
        BeginWithScene(guide, "0101_after_1");
        guide.Press(Home + "/Content/TaskBtn", "guideMissionOpen", handFromBelow: true).SetTimeDelay(Moment);
        SceneOnNextScreen(guide, "0101_after_2");
        guide.Press("Mission/ButtonUsually", "guideMissionTab").SetTimeDelay(Moment);
        guide.Press("Mission/ImageMask/Image/ItemArea/MissionItem", isFulfilled ? "guideMissionRow" : "guideMissionLook",
            handFromBelow: true).SetTimeDelay(Moment);
        guide.Press("MissionDialogue/Button", isFulfilled ? "guideMissionTake" : null).SetClickEndCall(EndApi);
        if (isFulfilled) guide.Scene("0101_after_3").SetTimeDelay(RewardSeconds);
        Leave(guide, "Mission/ButtonClose").SetTimeDelay(0.3f);
    }
}
