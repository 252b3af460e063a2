namespace Yorunami.Client;

/// <summary>A cell that shows a reward and its count. The reward can be an item, a disc, a unit or any other resource.</summary>
public class NormalItemControl : Component
{
    private const int StarsHeight = 16;

    /// <summary>The picture of a resource that is no item, disc or unit, such as gold.</summary>
    [Wired] public GameImage ItemIcon = null!;

    /// <summary>The text with the amount of gold and the like. It lies on <see cref="ItemIcon"/>.</summary>
    public Text? itemLabel;

    /// <summary>The text with the count of an item, disc or unit.</summary>
    public Text? numTxt;
    [Wired] public PropItem propItem = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public DiskPackItemsControl discItem = null!;

    /// <summary>By how much a text on the cell has to be higher so that it doesn't cover the stars of a unit or disc.</summary>
    public float AmountLift => unitItem.Owner.ActiveSelf || discItem.Owner.ActiveSelf ? StarsHeight * Transform.LocalScale.Y : 0;

    public void SetItem(int id, int type, int count)
    {
        propItem.Owner.SetActive(type == MResourceType.Item);
        discItem.Owner.SetActive(type == MResourceType.Disc);
        unitItem.Owner.SetActive(type == MResourceType.Unit);
        var hasOwnCell = type is MResourceType.Item or MResourceType.Disc or MResourceType.Unit;
        ItemIcon.Owner.SetActive(!hasOwnCell);
        switch (type)
        {
            case MResourceType.Item: propItem.SetData(new PropData { mItemId = id }); break;
            case MResourceType.Disc: ShowDisc(id); break;
            case MResourceType.Unit: ShowUnit(id); break;
            default: UIIconFactory.GetOtherIcon(type, ItemIcon); break;
        }

        var amount = GameUtilTool.Times(count);
        if (hasOwnCell) ShowNum(amount);
        else SetGlod(amount);
    }

    public void ShowNum(string value)
    {
        if (numTxt == null) return;

        // If ItemIcon is hidden, so is the label that lies on it. Then numTxt shows the number.
        itemLabel?.Value = value;
        if (itemLabel is { Owner.IsActive: true }) return;

        numTxt.Value = value;
        numTxt.Owner.SetActive(true);
    }

    public void SetGlod(string value)
    {
        if (itemLabel == null) return;
        itemLabel.Owner.SetActive(true);
        itemLabel.Value = value;

        // The cell may have been used before, and numTxt may still show the count of the earlier reward.
        if (numTxt != null && numTxt != itemLabel) numTxt.Owner.SetActive(false);
    }

    /// <summary>
    /// Makes the text on the icon the <see cref="itemLabel"/>, so that it shows the amount of gold and the like. To be called
    /// before <see cref="SetItem"/>.
    /// </summary>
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
        var unit = new UserUnitData { listType = UnitOrigin.Display };
        unit.SetMUnitID(mUnitId);
        unitItem.SetUnitData(unit);
    }
}
