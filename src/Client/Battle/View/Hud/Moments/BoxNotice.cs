/*
 * Shows a found treasure box, pictured by its rarity, until the animation ends.
 */
namespace Yorunami.Client;

public sealed class BoxNotice : Moment
{
    [Wired] public Image box = null!;
    [Wired] public List<Sprite> boxes = [];

    public void Show(TreasureBoxData found)
    {
        box.Sprite = found.OfItsRarity(boxes);
        Play();
    }
}
