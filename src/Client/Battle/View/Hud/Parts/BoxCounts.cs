namespace Yorunami.Client;

/// <summary>Shows how many treasure boxes of each rarity the battle has brought so far.</summary>
public sealed class BoxCounts : Component
{
    private const float EmptyAlpha = 0.4f;

    [Wired] public List<Counter> counts = [];

    /// <summary>
    /// Whether a rarity without boxes is hidden, with the object around its count. Otherwise its count is only pale.
    /// </summary>
    public bool hidesEmpty;

    protected override void OnEnabled()
    {
        var boxes = BattleData.GetInstance().battleDropData.treasureBoxDataList;
        foreach (var (index, counter) in counts.Index())
        {
            var count = boxes.Count(box => box.mTreasureBoxRarity == index + 1);
            counter.Show(count);
            counter.Alpha = count > 0 ? 1 : EmptyAlpha;
            if (hidesEmpty) counter.Owner.Parent!.SetActive(count > 0);
        }
    }
}
