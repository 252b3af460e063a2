namespace Yorunami.Client;

/// <summary>How many treasure boxes of each rarity the battle has brought so far.</summary>
public sealed class BoxCounts : Component
{
    private const float EmptyAlpha = 0.4f;

    /// <summary>By rarity, from 1.</summary>
    [Wired] public List<Counter> counts = [];

    /// <summary>A rarity without boxes goes, with the object that its count stands on, instead of growing pale.</summary>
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
