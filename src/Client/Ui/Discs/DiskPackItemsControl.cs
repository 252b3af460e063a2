namespace Yorunami.Client;

/// <summary>The icon of one disc: its record in the rim of its rarity, with stars and the sign of its genre.</summary>
public class DiskPackItemsControl : Component, IClickHandler
{
    [Wired] public Toggle toggle = null!;
    [Wired] public Image rarityFrame = null!;
    [Wired] public GameImage diskIcon = null!, diskTypeIcon = null!;
    [Wired] public List<Image> StarArr = [];

    /// <summary>All that is drawn.</summary>
    [Wired] public SceneObject face = null!;

    /// <summary>By rarity, from 1.</summary>
    [Wired] public List<Color> rarityColors = [];

    /// <summary>The mark of a disc that the unit of the disc screen wears, the cover, and the badge of a pick.</summary>
    public SceneObject? emquipedIcon, ImageDisable, SaleSelectBg;

    /// <summary>The face of any other unit that wears it, on a plate of its own.</summary>
    public GameImage? ImageEmquipedOther;

    public Text? SaleIndex;
    public PowerSign? power;
    public DiscSleeve? sleeve;

    /// <summary>Off for an icon that is only looked at.</summary>
    public bool isClick = true;

    /// <summary>Tells of a tap on a disc that no unit wears.</summary>
    public Signal<DiskPackItemsControl> Tapped { get; } = new();

    /// <summary>Tells that the disc has been selected, or is so no more.</summary>
    public Signal<DiskPackItemsControl> Selected { get; } = new();

    public DiscData? diskData { get; private set; }

    public void setInfo(DiscData data, bool isShowEquip)
    {
        var isNew = data.mDisc != diskData?.mDisc;
        diskData = data;
        if (data.mDisc is not { } disc)
        {
            Log.Err("diskData.mDisc:!!" + data.mDiscId);
            return;
        }
        if (isNew) ShowMaster(disc);
        ShowWearer(isShowEquip && data.IsWorn ? data.equipedUnitId : null);
    }

    public void setRarity(int rarity)
    {
        rarityFrame.Color = rarityColors[Math.Clamp(rarity, 1, rarityColors.Count) - 1];
        foreach (var (index, star) in StarArr.Index()) star.Owner.SetActive(index < rarity);
    }

    public void setGray(bool isGray) => ImageDisable?.SetActive(isGray);

    /// <param name="saleIndex">Its number among the picked discs, or 0.</param>
    public void showSaleSelect(int saleIndex)
    {
        SaleSelectBg?.SetActive(saleIndex >= 1);
        if (saleIndex >= 1) SaleIndex?.Value = $"{saleIndex}";
    }

    public void OnClick(bool value)
    {
        if (!isClick || diskData is null) return;
        sleeve?.PullOut(value);
        if (value)
        {
            Log.Warning("查看Disc:" + diskData.mDiscId);
            UiSound.Select();
        }
        Selected.Invoke(this);
    }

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
        var isHere = unitId is not null && unitId == DiskControl.Shown?._unitID;
        emquipedIcon.SetActive(isHere);
        ImageEmquipedOther.Owner.Parent!.SetActive(unitId is not null && !isHere);
        if (unitId is { } wearer && !isHere)
            UIIconFactory.GetUnitIcon(DiskControl.getUnityMasterId(wearer), ImageEmquipedOther);
    }
}
