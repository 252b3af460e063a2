/*
 * Shows one point reward as not reached, claimable or claimed, which SetData derives from the
 * points and the claimed flag. A click on either button hands the row itself to the claim
 * callback, which can read the reward from data.
 */
namespace Yorunami.Client;

/// <summary>The row of a reward for the player's own points.</summary>
public sealed class PointRewardRow : Component
{
    private const string NotReachedKey = "raidBoss2", ClaimedKey = "raidBoss3";

    [Wired] public SceneObject canGetBg = null!, mask = null!, tick = null!, grid = null!;
    [Wired] public Text pt = null!, typeText = null!;
    [Wired] public Image progress = null!;

    /// <summary>The buttons that claim the reward. The row at the top has the large one.</summary>
    [Wired] public Button getBtn = null!, mainBtn = null!;

    public MRaidBossPtReward data { get; private set; } = null!;

    public void SetData(MRaidBossPtReward reward, int points, bool isClaimed, bool isTop, Action<PointRewardRow> claim)
    {
        // The boxes are rebuilt only for another reward object, so this comparison must come
        // before data is overwritten.
        if (data != reward) ShowAwards(reward);
        data = reward;
        var isReached = reward.pt <= points;
        var canBeClaimed = isReached && !isClaimed;
        pt.Value = RaidWords.Points(reward.pt);
        typeText.Value = canBeClaimed ? "" : LanguageManager.Get(isReached ? ClaimedKey : NotReachedKey);
        canGetBg.SetActive(canBeClaimed);
        mask.SetActive(isReached && isClaimed);
        tick.SetActive(isReached && isClaimed);
        progress.Owner.Parent!.SetActive(!isReached);
        // The cast prevents integer division: 150 of 200 points give 0.75, not 0. Beyond the goal,
        // the bar stays at 1.
        progress.Fill = Math.Min((float)points / reward.pt, 1);
        getBtn.Owner.SetActive(canBeClaimed && !isTop);
        mainBtn.Owner.SetActive(canBeClaimed && isTop);
        getBtn.SetClickCall(() => claim(this));
        mainBtn.SetClickCall(() => claim(this));
    }

    private void ShowAwards(MRaidBossPtReward reward)
    {
        GameUtilTool.ClearChild(grid, isImmediate: true);
        foreach (var award in reward.Awards) AwardBox.Under(grid, award);
    }
}
