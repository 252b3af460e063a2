namespace Yorunami.Client;

/// <summary>The icon of a disc.</summary>
public class DiskPackItemsControl : Component, IClickHandler
{
    [Wired] public Toggle toggle = null!;
    [Wired] public Image rarityFrame = null!;
    [Wired] public GameImage diskIcon = null!, diskTypeIcon = null!;
    [Wired] public List<Image> StarArr = [];

    /// <summary>The object that holds all pictures of the icon.</summary>
    [Wired] public SceneObject face = null!;

    /// <summary>The frame's colours by rarity, from 1 on.</summary>
    [Wired] public List<Color> rarityColors = [];

    /// <summary>The mark that is shown if the unit on the disc screen wears this disc.</summary>
    public SceneObject? emquipedIcon;
    public SceneObject? ImageDisable;
    public SceneObject? SaleSelectBg;

    /// <summary>The face of another unit that wears this disc.</summary>
    public GameImage? ImageEmquipedOther;
    public Text? SaleIndex;
    public PowerSign? power;
    public DiscSleeve? sleeve;

    /// <summary>Whether the icon reacts to clicks.</summary>
    public bool isClick = true;

    /// <summary>Sent when the player taps a disc that no unit wears. Only such a disc can be picked to be sold.</summary>
    public Signal<DiskPackItemsControl> Tapped { get; } = new();

    /// <summary>Sent when the disc is selected or deselected.</summary>
    public Signal<DiskPackItemsControl> Selected { get; } = new();

    public DiscData? diskData { get; private set; }

    public void setInfo(DiscData data, bool isShowEquip)
    {
        var isOtherDisc = data.mDisc != diskData?.mDisc;
        diskData = data;
        if (data.mDisc is not { } disc)
        {
            Log.Err("diskData.mDisc:!!" + data.mDiscId);
            return;
        }
        if (isOtherDisc) ShowMaster(disc);

        var showsWearer = isShowEquip && data.IsWorn;
        ShowWearer(showsWearer ? data.equipedUnitId : null);
    }

    public void setRarity(int rarity)
    {
        rarityFrame.Color = rarityColors[Math.Clamp(rarity, 1, rarityColors.Count) - 1];
        foreach (var (index, star) in StarArr.Index()) star.Owner.SetActive(index < rarity);
    }

    public void setGray(bool isGray) => ImageDisable?.SetActive(isGray);

    /// <summary>Shows that the disc is picked, for example to be sold.</summary>
    /// <param name="saleIndex">The disc's number among the picked ones, or 0 if it isn't picked.</param>
    public void showSaleSelect(int saleIndex)
    {
        SaleSelectBg?.SetActive(saleIndex >= 1);
        if (saleIndex >= 1) SaleIndex?.Value = $"{saleIndex}";
    }

    public void OnClick(bool isSelected)
    {
        if (!isClick || diskData is null) return;
        sleeve?.PullOut(isSelected);
        if (isSelected)
        {
            Log.Warning("查看Disc:" + diskData.mDiscId);
            UiSound.Select();
        }
        Selected.Invoke(this);
    }

    /// <summary>Stops listening to the toggle. Despite the name, the icon isn't destroyed.</summary>
    public void distorySelf() => toggle.Changed.Remove(OnClick);

    void IClickHandler.OnClick(PointerEvent pointer)
    {
        if (isClick && diskData is { IsWorn: false }) Tapped.Invoke(this);
    }

    protected override void OnStarted() => toggle.Changed.Add(OnClick);

    protected override void OnDestroyed() => distorySelf();

    private void ShowMaster(MDisc disc)
    {
        setRarity(disc.rarity);
        UIIconFactory.GetDiscIconOfPack(disc, diskIcon);
        UIIconFactory.GetDiscGenreIcon(disc, diskTypeIcon);
        sleeve?.Show(disc);
    }

    private void ShowWearer(int? unitId)
    {
        if (emquipedIcon == null || ImageEmquipedOther == null) return;
        var isOnShownUnit = unitId is not null && unitId == DiskControl.Shown?._unitID;
        var otherWearer = isOnShownUnit ? null : unitId;
        emquipedIcon.SetActive(isOnShownUnit);
        ImageEmquipedOther.Owner.Parent!.SetActive(otherWearer is not null);
        if (otherWearer is { } other) UIIconFactory.GetUnitIcon(DiskControl.getUnityMasterId(other), ImageEmquipedOther);
    }
}
