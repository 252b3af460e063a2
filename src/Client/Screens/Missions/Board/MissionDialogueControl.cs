namespace Yorunami.Client;

/// <summary>A mission's detail. Its button has the board claim the reward, or just closes it.</summary>
public sealed class MissionDialogueControl : PopupView
{
    private const string Reached = "<color=#1AF60FFF>", Short = "<color=#FF0000FF>";

    [Wired] public Text title = null!, textMissionName = null!, TextConditionName = null!, textStar = null!, textBtnOk = null!;
    [Wired] public SceneObject imgStar = null!, imgCleared = null!, textCleared = null!, btnClose = null!;
    [Wired] public MissionRewards rewards = null!;

    /// <summary>Where the mission hangs.</summary>
    public MissionControl board = null!;

    private object? status;
    private DateTime day;

    public bool isDaily => status is not MissionStatusData;

    public int CompleteState { get; set; }

    private bool IsClaimable => CompleteState == MissionState.COMPLETE;

    public void setInfo(MissionDailyStatus daily, int state)
    {
        var mission = daily.mAchievementDaily!;
        var target = mission.Need_achievement_resource_count;
        var isReached = daily.achiAmount >= target || state == MissionState.CLRARED;
        var count = isReached && !mission.IsDisplayProgressBar ? target : daily.achiAmount;
        Show(daily, mission, state, isReached, Progress(isReached, count, target));
    }

    public void setInfo(MissionStatusData step, int state)
    {
        var count = DataManage.GetInstance().missionData.CountOf(step);
        Log.Warning($"missionType{step.achiType}:{count}");
        var isReached = count >= step.needCount || state == MissionState.CLRARED;
        Show(step, step.mAchievement, state, isReached,
            step.mAchievement.IsDisplayProgressBar ? Progress(isReached, count, step.needCount)
            : isReached ? Reached + "1/1</color>" : Short + "0/1</color>");
    }

    // What the day has offered ends with it.
    protected override void OnUpdate()
    {
        if (!isDaily || IsClosed || GlobalManager.GetInstance().NowDateTime.Date <= day) return;
        Toast.Show(LanguageManager.Get("missionsRenewed"), "icon/mission");
        Close();
    }

    private static string Progress(bool isReached, int count, int target) =>
        isReached ? $"{Reached}{count}/{target}</color>" : $"{Short}{count}</color>/{target}";

    private void Show(object shown, MMission mission, int state, bool isReached, string progress)
    {
        (status, CompleteState, cancelSound) = (shown, state, true);
        day = GlobalManager.GetInstance().NowDateTime.Date;
        title.Value = LanguageManager.Get(isReached ? "missionReached" : "renwu");
        (textMissionName.Value, textStar.Value) = (mission.Name, "Lv." + mission.Star);
        TextConditionName.Value = $"{mission.Description}({progress})";
        imgStar.SetActive(!isDaily);
        imgCleared.SetActive(isReached);
        textCleared.SetActive(IsClaimable);
        btnClose.SetActive(IsClaimable);
        textBtnOk.Owner.GetInParents<TakesEsc>()!.Enabled = !IsClaimable;
        textBtnOk.Value = IsClaimable ? LanguageManager.Get("lingqu") : "OK";
        rewards.Show(mission);
        UiSound.Dialog();
    }

    private void onOkBtnClick()
    {
        if (IsClosed) return;
        if (!IsClaimable) UiSound.Tap();
        else if (status is MissionStatusData step) board.Claim(step);
        else board.Claim((MissionDailyStatus)status!);
        cancelSound = false;
        Close();
    }
}
