namespace Yorunami.Client;

/// <summary>
/// The picture of a ware. A unit is shown in its frame, and a disc as a record that looks out of its jacket.
/// </summary>
public sealed class WarePicture : Component
{
    [Wired] public GameImage itemIcon = null!, jacket = null!, record = null!;
    [Wired] public SceneObject disc = null!;
    [Wired] public UnitItem unit = null!;

    /// <summary>Whether the picture of a unit shows its stars. It doesn't where they stand beside the picture.</summary>
    public bool hasStars = true;

    public void Show(Ware ware)
    {
        var isUnit = ware.Kind == ShopType.UNIT;
        var isDisc = ware.Kind == ShopType.DISC;
        unit.Owner.SetActive(isUnit);
        disc.SetActive(isDisc);
        itemIcon.Owner.SetActive(!isUnit && !isDisc);

        var image = isDisc ? jacket : itemIcon;
        image.ResetSprite(ware.Atlas, ware.Picture);
        if (isUnit) unit.SetUnitData(UserUnitData.Preview(ware.MasterId));
        if (!hasStars) UnitStars.Show(unit.startCont, unit.evolutionStartCont, 0, isEvolved: null);

        var master = isDisc ? MasterDataManage.GetMasterData<MDisc>(ware.MasterId) : null;
        if (master is not null) UIIconFactory.GetDiscIconOfPack(master, record);
    }
}
