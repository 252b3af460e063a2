namespace Yorunami.Client;

/// <summary>A reward cell: an item, a disc, a unit or any other resource, with its count.</summary>
public class NormalItemControl : Component
{
    private const int RewardListType = 4, StarsHeight = 16;

    [Wired] public GameImage ItemIcon = null!;
    public Text? itemLabel, numTxt;
    [Wired] public PropItem propItem = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public DiskPackItemsControl discItem = null!;

    /// <summary>How much higher an amount on the cell must stand so as not to cover the stars of a unit or disc.</summary>
    public float AmountLift => unitItem.Owner.ActiveSelf || discItem.Owner.ActiveSelf ? StarsHeight * Transform.LocalScale.Y : 0;

    public void SetItem(int id, int type, int count)
    {
        propItem.Owner.SetActive(type == MResourceType.Item);
        discItem.Owner.SetActive(type == MResourceType.Disc);
        unitItem.Owner.SetActive(type == MResourceType.Unit);
        ItemIcon.Owner.SetActive(type is not (MResourceType.Item or MResourceType.Disc or MResourceType.Unit));
        switch (type)
        {
            case MResourceType.Item: propItem.SetData(new PropData { mItemId = id }, isShowNeedNum: true); break;
            case MResourceType.Disc: ShowDisc(id); break;
            case MResourceType.Unit: ShowUnit(id); break;
            default: UIIconFactory.GetOtherIcon(type, ItemIcon); break;
        }
        var amount = GameUtilTool.Times(count);
        if (ItemIcon.Owner.ActiveSelf) SetGlod(amount);
        else ShowNum(amount);
    }

    /// <summary>The count of an item, disc or unit: in the label if that can be seen, else in the count text.</summary>
    public void ShowNum(string value)
    {
        if (numTxt == null) return;
        itemLabel?.Value = value;
        if (itemLabel is { Owner.IsActive: true }) return;
        numTxt.Value = value;
        numTxt.Owner.SetActive(true);
    }

    /// <summary>The amount of any other resource.</summary>
    public void SetGlod(string value)
    {
        if (itemLabel == null) return;
        itemLabel.Owner.SetActive(true);
        itemLabel.Value = value;

        // A reused cell would show the count of its last reward on top.
        if (numTxt != null && numTxt != itemLabel) numTxt.Owner.SetActive(false);
    }

    public void OpenItemLabel() => itemLabel = GameUtilTool.FindCom<Text>(Owner, "ItemIcon/value");

    private void ShowDisc(int mDiscId)
    {
        var disc = new DiscData();
        disc.setDiscMID(mDiscId);
        discItem.setInfo(disc, isShowEquip: false);
        discItem.toggle.IsOn = false;
        discItem.toggle.Enabled = false;
    }

    private void ShowUnit(int mUnitId)
    {
        var unit = new UserUnitData { listType = RewardListType };
        unit.SetMUnitID(mUnitId);
        unitItem.SetUnitData(unit);
    }
}
