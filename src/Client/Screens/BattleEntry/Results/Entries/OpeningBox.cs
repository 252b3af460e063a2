namespace Yorunami.Client;

/// <summary>A box that lands, rattles, throws off its lid and lets its content rise. The lists go by rarity, from 1.</summary>
public sealed class OpeningBox : Component
{
    [Wired] public SceneObject show = null!;
    [Wired] public Image lid = null!, body = null!, rays = null!, glow = null!;
    [Wired] public RewardCell content = null!;
    [Wired] public List<Sprite> lids = [], bodies = [];
    public List<Color> lights = [];

    public void Open(TreasureBoxData box, float afterSeconds)
    {
        (lid.Sprite, body.Sprite) = (box.OfItsRarity(lids), box.OfItsRarity(bodies));
        rays.Color = glow.Color = box.OfItsRarity(lights);
        content.Show(box.mId, box.mResourceTypeId, box.amount);
        Delay(() => show.SetActive(true), afterSeconds);
    }
}
