namespace Yorunami.Client;

/// <summary>The icon of one disc: its record in the rim of its rarity, with stars and the mark of its system.</summary>
public class DiskPackItemsControl : Component
{
    [Wired] public Toggle toggle = null!;
    [Wired] public Image rarityFrame = null!;
    [Wired] public GameImage icon = null!, typeIcon = null!;
    [Wired] public SceneObject stars = null!, equipMark = null!;

    /// <summary>By rarity, from 1.</summary>
    [Wired] public List<Color> rarityColors = [];

    public DiscData? diskData { get; private set; }

    public void setInfo(DiscData data, bool isShowEquip)
    {
        diskData = data;
        if (data.mDisc is not { } disc)
        {
            Log.Err("diskData.mDisc:!!" + data.mDiscId);
            return;
        }
        rarityFrame.Color = rarityColors[Math.Clamp(disc.rarity, 1, rarityColors.Count) - 1];
        foreach (var (index, star) in stars.Children.Index()) star.SetActive(index < disc.rarity);
        UIIconFactory.GetDiscIconOfPack(disc, icon);
        typeIcon.Sprite = null;
        UIIconFactory.GetDiscTypeIcon(disc, typeIcon);
        typeIcon.Owner.SetActive(typeIcon.Sprite != null);
        equipMark.SetActive(isShowEquip && data.equipedUnitId > 0);
    }
}
