namespace Yorunami.Client;

public sealed class MissionDialogueControl : PopupView
{
    private const string ReachedColour = "<color=#1AF60FFF>", UnreachedColour = "<color=#FF0000FF>";

    [Wired] public Text title = null!, textMissionName = null!, TextConditionName = null!, textStar = null!, textBtnOk = null!;
    [Wired] public SceneObject imgStar = null!, btnClose = null!;

    /// <summary>Says that the goal is reached.</summary>
    [Wired] public SceneObject imgCleared = null!;

    /// <summary>Says that the reward can be claimed.</summary>
    [Wired] public SceneObject textCleared = null!;

    [Wired] public MissionRewards rewards = null!;

    public MissionControl board = null!;

    // The mission: a MissionStatusData or a MissionDailyStatus.
    private object? status;

    private DateTime dayOfOpening;

    public bool isDaily => status is MissionDailyStatus;

    /// <summary>One of <see cref="MissionState"/>.</summary>
    public int CompleteState { get; set; }

    private bool IsClaimable => CompleteState == MissionState.COMPLETE;

    public void setInfo(MissionDailyStatus daily, int state)
    {
        var mission = daily.mAchievementDaily!;
        var target = mission.Need_achievement_resource_count;
        var isClaimed = state == MissionState.CLRARED;
        var isReached = isClaimed || daily.achiAmount >= target;

        // The player may have done more than the mission asks for. A mission without a progress bar doesn't show how much more.
        var count = isReached && !mission.IsDisplayProgressBar ? target : daily.achiAmount;
        Show(daily, mission, state, isReached, Progress(isReached, count, target));
    }

    public void setInfo(MissionStatusData step, int state)
    {
        var count = DataManage.GetInstance().missionData.CountOf(step);
        Log.Warning($"missionType{step.achiType}:{count}");
        var isClaimed = state == MissionState.CLRARED;
        var isReached = isClaimed || count >= step.needCount;
        var doneOrNot = isReached ? ReachedColour + "1/1</color>" : UnreachedColour + "0/1</color>";
        var progress = step.mAchievement.IsDisplayProgressBar ? Progress(isReached, count, step.needCount) : doneOrNot;
        Show(step, step.mAchievement, state, isReached, progress);
    }

    protected override void OnUpdate()
    {
        // A daily mission ends with its day, and so does this popup.
        if (!isDaily || IsClosed || GlobalManager.GetInstance().NowDateTime.Date <= dayOfOpening) return;
        Toast.Show(LanguageManager.Get("missionsRenewed"), "icon/mission");
        Close();
    }

    private static string Progress(bool isReached, int count, int target) =>
        isReached ? $"{ReachedColour}{count}/{target}</color>" : $"{UnreachedColour}{count}</color>/{target}";

    private void Show(object shown, MMission mission, int state, bool isReached, string progress)
    {
        status = shown;
        CompleteState = state;
        dayOfOpening = GlobalManager.GetInstance().NowDateTime.Date;
        title.Value = LanguageManager.Get(isReached ? "missionReached" : "renwu");
        textMissionName.Value = mission.Name;
        textStar.Value = "Lv." + mission.Star;
        TextConditionName.Value = $"{mission.Description}({progress})";
        imgStar.SetActive(!isDaily);
        imgCleared.SetActive(isReached);
        textCleared.SetActive(IsClaimable);
        btnClose.SetActive(IsClaimable);

        // Esc must not claim a reward. If there is one, Esc presses the button that only closes the popup.
        textBtnOk.Owner.GetInParents<TakesEsc>()!.Enabled = !IsClaimable;
        textBtnOk.Value = IsClaimable ? LanguageManager.Get("lingqu") : "OK";
        rewards.Show(mission);
        UiSound.Dialog();
        cancelSound = true;
    }

    private void onOkBtnClick()
    {
        if (IsClosed) return;
        if (!IsClaimable) UiSound.Tap();
        else if (status is MissionStatusData step) board.Claim(step);
        else if (status is MissionDailyStatus daily) board.Claim(daily);

        cancelSound = false;
        Close();
    }
}
