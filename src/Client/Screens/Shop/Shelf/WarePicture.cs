namespace Yorunami.Client;

/// <summary>A ware as it stands on a shelf: a unit in its frame, a disc as its jacket with the record looking out.</summary>
public sealed class WarePicture : Component
{
    [Wired] public GameImage itemIcon = null!, jacket = null!, record = null!;
    [Wired] public SceneObject disc = null!;
    [Wired] public UnitItem unit = null!;

    /// <summary>Off where the shelf itself shows a unit's stars.</summary>
    public bool hasStars = true;

    public void Show(Ware ware)
    {
        unit.Owner.SetActive(ware.Kind == ShopType.UNIT);
        disc.SetActive(ware.Kind == ShopType.DISC);
        itemIcon.Owner.SetActive(ware.Kind is not (ShopType.UNIT or ShopType.DISC));
        (disc.ActiveSelf ? jacket : itemIcon).ResetSprite(ware.Atlas, ware.Picture);
        if (ware.Kind == ShopType.UNIT) unit.SetUnitData(UserUnitData.Preview(ware.MasterId));
        if (!hasStars) UnitStars.Show(unit.startCont, unit.evolutionStartCont, 0, isEvolved: null);
        if (ware.Kind == ShopType.DISC && MasterDataManage.GetMasterData<MDisc>(ware.MasterId) is { } master)
            UIIconFactory.GetDiscIconOfPack(master, record);
    }
}
