namespace Yorunami.Client;

/// <summary>The lower half of the result's paper: the drops in a row, and beside them the rewards of a first clear.</summary>
public sealed class RewardShelf : Component
{
    [Wired] public SceneObject drops = null!, firstClear = null!, firstRewards = null!;
    [Wired] public Text noDrops = null!;
    [Wired] public Template rewardTemplate = null!;

    public void ShowClosed(List<TreasureBoxData> boxes)
    {
        noDrops.Owner.SetActive(boxes is []);
        foreach (var box in boxes) AddCell(drops).ShowClosed(box);
    }

    /// <param name="hasSold">What is missing was sold.</param>
    public void ShowOpened(List<TreasureBoxData> boxes, bool hasSold)
    {
        noDrops.Owner.SetActive(boxes is []);
        if (hasSold) noDrops.Value = LanguageManager.Get("resultAllSold");
        foreach (var box in boxes) AddCell(drops).Show(box.mId, box.mResourceTypeId, box.amount);
    }

    public void ShowFirstClear(List<FirstClearData> rewards)
    {
        firstClear.SetActive(rewards is not []);
        foreach (var reward in rewards) AddCell(firstRewards).Show(reward.mId, reward.type, reward.num);
    }

    private RewardCell AddCell(SceneObject row) => rewardTemplate.Copy(row).Get<RewardCell>()!;
}
