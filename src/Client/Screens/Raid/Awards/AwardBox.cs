namespace Yorunami.Client;

/// <summary>Shows a reward as an icon, with its stars and how many of it the player gets.</summary>
public class AwardBox : Component
{
    private const float StarsHeight = 13;

    [Wired] public Text numText = null!;
    [Wired] public GameImage icon = null!;
    [Wired] public List<SceneObject> stars = [];

    private Vector2? usualCountPlace;

    public AwardData? data { get; private set; }

    public string dataName { get; private set; } = "";

    public static AwardBox Under(SceneObject parent, AwardData award, float scale = 1)
    {
        var box = ResoucesManage.LoadPrefab<AwardBox>(PrefabPaths.RAID_AWARDBOX, parent)!;
        box.SetData(award, scale);
        return box;
    }

    /// <summary>If no table has the reward, the box stays empty.</summary>
    public virtual void SetData(AwardData award, float scale)
    {
        data = award;
        Transform.LocalScale = new Vector3(scale);

        // ShopType has names for the numbers of the resource types. Rewards of the type OTHER_COIN aren't shown.
        var kind = (ShopType)award.mResourceTypeId;
        if (!Enum.IsDefined(kind) || kind == ShopType.OTHER_COIN) return;
        if (RewardFacts.Of(award.mResourceTypeId, award.mId) is not { } facts) return;

        icon.Owner.SetActive(true);
        switch (kind)
        {
            case ShopType.UNIT:
                UIIconFactory.GetUnitIcon(award.mId, icon);
                break;
            case ShopType.DISC:
                UIIconFactory.GetDiscIconOfPack(MasterDataManage.Require<MDisc>(award.mId), icon);
                break;
            case ShopType.ITEM:
                UIIconFactory.GetPropIcon(MasterDataManage.Require<MItem>(award.mId), icon);
                break;
            default:
                UIIconFactory.GetOtherIcon(award.mResourceTypeId, icon);
                break;
        }

        dataName = facts.Name;
        SetRarity(facts.Stars);
        SetNum(award.amount);
    }

    public void SetRarity(int count)
    {
        foreach (var (index, star) in stars.Index()) star.SetActive(index < count);
        usualCountPlace ??= numText.Transform.AnchoredPosition;
        numText.Transform.AnchoredPosition = usualCountPlace.Value + new Vector2(0, count > 0 ? StarsHeight : 0);
    }

    public void SetNum(int count) => numText.Value = GameUtilTool.Times(count);
}
