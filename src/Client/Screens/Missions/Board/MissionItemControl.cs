/*
 * Fills one row of the mission lists, for an achievement or a daily mission. setInfo and
 * setDailyInfo store one kind of status, clear the other and call Show, which writes the texts and
 * the progress. Setting CompleteState also switches the marks that depend on the state.
 * showDialogue passes the stored status and state to the popup that claims the reward.
 */
using static Yorunami.Client.MissionState;

namespace Yorunami.Client;

public sealed class MissionItemControl : Component
{
    private const float ClaimedAlpha = 0.55f;

    [Wired] public SceneObject imgClear = null!, imgComplete = null!, imgReceived = null!, imgNew = null!, imgStar = null!;
    [Wired] public SceneObject glow = null!;
    [Wired] public AlphaGroup texts = null!;
    [Wired] public MissionRewards imgRewardArea = null!;
    [Wired] public Image imgPrecent = null!;
    [Wired] public Text textName = null!, textGoal = null!, textPrecent = null!, textStar = null!, textTime = null!;

    /// <summary>The achievement, or null if the row shows a daily mission.</summary>
    public MissionStatusData? missionStatus { get; private set; }

    public MissionDailyStatus? missionDailyStatus { get; private set; }

    public bool isDaily => missionDailyStatus is not null;

    /// <summary>One of <see cref="MissionState"/>.</summary>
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

    /// <summary>In how many hours the daily missions are replaced by new ones.</summary>
    public static int getResetHour() => 24 - GlobalManager.GetInstance().NowDateTime.Hour;

    public void setInfo(MissionStatusData status)
    {
        // Both fields must be set before Show, which reads isDaily to choose between the star and
        // the remaining time.
        missionStatus = status;
        missionDailyStatus = null;

        var count = Missions.CountOf(status);
        // Without a progress bar, an unfinished achievement is passed on as 0, so 3 of 5 shows 0%.
        var isCountShown = status.mAchievement.IsDisplayProgressBar || count >= status.needCount;
        Show(status.mAchievement, status.state, isCountShown ? count : 0);
        imgNew.SetActive(status.state != CLRARED && Missions.ListNewMid.Contains(status.mid));
    }

    public void setDailyInfo(MissionDailyStatus status)
    {
        missionStatus = null;
        missionDailyStatus = status;
        // MissionControl lists only dailies that pass isCurrentDay, which is false without a
        // master record, so the record exists here.
        Show(status.mAchievementDaily!, status.state, status.achiAmount);
        imgNew.SetActive(false);
        // A started hour counts in full: 24 at 0:10, and still 1 at 23:59.
        textTime.Value = $"残り{getResetHour()}時間";
    }

    /// <summary>
    /// Works the state out from the current counts and changes only the marks; status.state and the
    /// progress bar stay as they are.
    /// </summary>
    public void setCompleteState(MissionStatusData status) => CompleteState = Missions.setUsualCompleteState(status);

    public void setDailyCompleteState(MissionDailyStatus status) => CompleteState = Missions.setDailyCompleteState(status);

    private void Show(MMission mission, int state, int count)
    {
        CompleteState = state;
        textName.Value = mission.Name;
        textGoal.Value = mission.Description;
        textStar.Value = "Lv." + mission.Star;
        imgStar.SetActive(!isDaily);
        textTime.Owner.SetActive(isDaily);
        imgRewardArea.Show(mission);

        var target = mission.Need_achievement_resource_count;
        // A claimed mission is full whatever its count. A target of 0 is met by a count of 0, so
        // it isn't divided by.
        var isDone = state == CLRARED || count >= target;

        // Without the rounding, 53 of 100 would be shown as 52 %.
        var hundredthsOfPercent = isDone ? 10_000 : (int)MathF.Round((float)count / target * 10_000);
        imgPrecent.Fill = hundredthsOfPercent / 10_000f;
        // The integer division rounds down: 199 of 200 gives 9950, which shows 99%.
        textPrecent.Value = $"{hundredthsOfPercent / 100}%";
    }

    private void setState()
    {
        // RECEIVED means that the mission isn't done yet, and CLRARED that its reward was claimed.
        imgComplete.SetActive(CompleteState == COMPLETE);
        glow.SetActive(CompleteState == COMPLETE);
        imgReceived.SetActive(CompleteState == RECEIVED);
        imgClear.SetActive(CompleteState == CLRARED);
        imgRewardArea.Owner.SetActive(CompleteState is COMPLETE or RECEIVED);
        texts.Alpha = CompleteState == CLRARED ? ClaimedAlpha : 1;
    }

    private void showDialogue() => InstantiateController.Open<MissionDialogueControl>(PrefabPaths.MISSION_DIALOGUE, dialog =>
    {
        // The popup claims through this board, so the row must be inside a MissionControl.
        dialog.board = Owner.GetInParents<MissionControl>()!;
        if (isDaily) dialog.setInfo(missionDailyStatus!, CompleteState);
        else dialog.setInfo(missionStatus!, CompleteState);
    });
}
