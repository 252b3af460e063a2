namespace Yorunami.Client;

/// <summary>
/// A treasure box that lands, rattles, throws off its lid and shows its contents. Its lists have one entry for each rarity.
/// </summary>
public sealed class OpeningBox : Component
{
    [Wired] public SceneObject show = null!;
    [Wired] public Image lid = null!, body = null!, rays = null!, glow = null!;
    [Wired] public RewardCell content = null!;
    [Wired] public List<Sprite> lids = [], bodies = [];
    public List<Color> lights = [];

    public void Open(TreasureBoxData box, float afterSeconds)
    {
        lid.Sprite = box.OfItsRarity(lids);
        body.Sprite = box.OfItsRarity(bodies);
        rays.Color = box.OfItsRarity(lights);
        glow.Color = rays.Color;
        content.Show(box.mId, box.mResourceTypeId, box.amount);
        Delay(() => show.SetActive(true), afterSeconds);
    }
}
