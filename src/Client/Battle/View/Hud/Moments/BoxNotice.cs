namespace Yorunami.Client;

public sealed class BoxNotice : Moment
{
    [Wired] public Image box = null!;

    /// <summary>The pictures of the boxes, one for each rarity. The first is that of rarity 1.</summary>
    [Wired] public List<Sprite> boxes = [];

    public void Show(TreasureBoxData found)
    {
        box.Sprite = boxes[Math.Clamp(found.mTreasureBoxRarity, 1, boxes.Count) - 1];
        Play();
    }
}
