namespace Yorunami.Client;

/// <summary>A row in the lobby's table of rewards, with a number of wins and one thing that the player gets for them.</summary>
public sealed class PVPRewardItem : Component
{
    [Wired] public Text winPtTxt = null!, numTxt = null!, nameTxt = null!;
    [Wired] public GameImage icon = null!;
    [Wired] public PropItem propItem = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public DiskPackItemsControl discItem = null!;
    [Wired] public SceneObject reached = null!;

    public void SetData(PVPShowRewardData? reward)
    {
        ClearAll();
        if (reward is null) return;
        winPtTxt.Value = $"{reward.winPt}";
        nameTxt.Value = reward.mRewardData?.name ?? "";
        SetItem(reward.mId, reward.type, reward.num);
    }

    public void SetItem(int id, int type, int count)
    {
        var isThing = type is MResourceType.Item or MResourceType.Disc or MResourceType.Unit;
        propItem.Owner.SetActive(type == MResourceType.Item);
        discItem.Owner.SetActive(type == MResourceType.Disc);
        unitItem.Owner.SetActive(type == MResourceType.Unit);
        icon.Owner.SetActive(!isThing);

        // Things are counted as in "×3", and amounts are written as in "3,000".
        SetGlod(isThing ? GameUtilTool.Times(count) : GameUtilTool.NumberThreeSprite(count));
        switch (type)
        {
            case MResourceType.Item:
                propItem.SetData(new PropData { mItemId = id, mData = MasterDataManage.Require<MItem>(id) }, isShowNeedNum: true);
                break;
            case MResourceType.Disc:
                var disc = new DiscData();
                disc.setDiscMID(id);
                discItem.setInfo(disc, isShowEquip: false);
                break;
            case MResourceType.Unit: unitItem.SetUnitData(UserUnitData.Preview(id)); break;
            default: UIIconFactory.GetOtherIcon(type, icon); break;
        }
    }

    /// <summary>Shows how much the player gets, of gold or of anything else.</summary>
    public void SetGlod(string amount) => numTxt.Value = amount;

    public void ClearAll() => winPtTxt.Value = numTxt.Value = nameTxt.Value = "";
}
