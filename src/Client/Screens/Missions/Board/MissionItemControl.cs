using static Yorunami.Client.MissionState;

namespace Yorunami.Client;

/// <summary>A row of the mission lists. A tap opens its detail, where the reward is claimed.</summary>
public sealed class MissionItemControl : Component
{
    private const float Faded = 0.55f;

    [Wired] public SceneObject imgClear = null!, imgComplete = null!, imgReceived = null!, imgNew = null!, imgStar = null!;
    [Wired] public SceneObject glow = null!;
    [Wired] public AlphaGroup words = null!;
    [Wired] public MissionRewards imgRewardArea = null!;
    [Wired] public Image imgPrecent = null!;
    [Wired] public Text textName = null!, textGoal = null!, textPrecent = null!, textStar = null!, textTime = null!;

    public MissionStatusData? missionStatus { get; private set; }
    public MissionDailyStatus? missionDailyStatus { get; private set; }

    public bool isDaily => missionDailyStatus is not null;

    public int CompleteState
    {
        get;
        set
        {
            field = value;
            setState();
        }
    }

    private static MissionData Missions => DataManage.GetInstance().missionData;

    public static int getResetHour() => 24 - GlobalManager.GetInstance().NowDateTime.Hour;

    public void setInfo(MissionStatusData status)
    {
        (missionStatus, missionDailyStatus) = (status, null);
        var count = Missions.CountOf(status);
        Show(status.mAchievement, status.state,
            status.mAchievement.IsDisplayProgressBar || count >= status.needCount ? count : 0);
        imgNew.SetActive(status.state != CLRARED && Missions.ListNewMid.Contains(status.mid));
    }

    public void setDailyInfo(MissionDailyStatus status)
    {
        (missionStatus, missionDailyStatus) = (null, status);
        Show(status.mAchievementDaily!, status.state, status.achiAmount);
        imgNew.SetActive(false);
        textTime.Value = $"残り{getResetHour()}時間";
    }

    public void setCompleteState(MissionStatusData status) => CompleteState = Missions.setUsualCompleteState(status);

    public void setDailyCompleteState(MissionDailyStatus status) => CompleteState = Missions.setDailyCompleteState(status);

    private void Show(MMission mission, int state, int count)
    {
        CompleteState = state;
        (textName.Value, textGoal.Value, textStar.Value) = (mission.Name, mission.Description, "Lv." + mission.Star);
        imgStar.SetActive(!isDaily);
        textTime.Owner.SetActive(isDaily);
        imgRewardArea.Show(mission);

        // In single precision throughout: in double, 57 of 100 would be 56 %.
        var target = mission.Need_achievement_resource_count;
        var share = state == CLRARED || count >= target ? 1 : MathF.Round((float)count / target * 10000) / 10000;
        (imgPrecent.Fill, textPrecent.Value) = (share, $"{(int)(share * 100)}%");
    }

    private void setState()
    {
        imgComplete.SetActive(CompleteState == COMPLETE);
        glow.SetActive(CompleteState == COMPLETE);
        imgReceived.SetActive(CompleteState == RECEIVED);
        imgClear.SetActive(CompleteState == CLRARED);
        imgRewardArea.Owner.SetActive(CompleteState is COMPLETE or RECEIVED);
        words.Alpha = CompleteState == CLRARED ? Faded : 1;
    }

    private void showDialogue() => InstantiateController.Open<MissionDialogueControl>(PrefabPaths.MISSION_DIALOGUE, dialog =>
    {
        dialog.board = Owner.GetInParents<MissionControl>()!;
        if (isDaily) dialog.setInfo(missionDailyStatus!, CompleteState);
        else dialog.setInfo(missionStatus!, CompleteState);
    });
}
