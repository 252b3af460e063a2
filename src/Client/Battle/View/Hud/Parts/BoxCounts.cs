namespace Yorunami.Client;

/// <summary>How many treasure boxes of each rarity the battle has brought so far.</summary>
public sealed class BoxCounts : Component
{
    private const float EmptyAlpha = 0.4f;

    /// <summary>By rarity, from 1.</summary>
    [Wired] public List<Counter> counts = [];

    protected override void OnEnabled()
    {
        var boxes = BattleData.GetInstance().battleDropData.treasureBoxDataList;
        foreach (var (index, counter) in counts.Index())
        {
            var count = boxes.Count(box => box.mTreasureBoxRarity == index + 1);
            counter.Show(count);
            counter.Alpha = count > 0 ? 1 : EmptyAlpha;
        }
    }
}
