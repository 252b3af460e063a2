namespace Yorunami.Client;

/// <summary>
/// The rewards on the result screen of a quest: the treasures in a row, and beside them the rewards for the first clear. Two
/// panels of the screen have such a shelf. The earlier panel shows the treasure boxes closed, and the last one their contents.
/// </summary>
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

    /// <param name="hadAny">Whether the player has won any boxes. If none is left, the text says that all were sold.</param>
    public void ShowOpened(List<TreasureBoxData> unsoldBoxes, bool hadAny)
    {
        noDrops.Owner.SetActive(unsoldBoxes is []);
        if (hadAny) noDrops.Value = LanguageManager.Get("resultAllSold");
        foreach (var box in unsoldBoxes) AddCell(drops).Show(box.mId, box.mResourceTypeId, box.amount);
    }

    public void ShowFirstClear(List<FirstClearData> rewards)
    {
        firstClear.SetActive(rewards is not []);
        foreach (var reward in rewards) AddCell(firstRewards).Show(reward.mId, reward.type, reward.num);
    }

    private RewardCell AddCell(SceneObject row) => rewardTemplate.Copy(row).Get<RewardCell>()!;
}
