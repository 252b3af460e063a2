namespace Yorunami.Client;

/// <summary>One reward as an icon with its stars and its count.</summary>
public class AwardBox : Component
{
    private const float StarsHeight = 13;

    [Wired] public Text numText = null!;
    [Wired] public GameImage icon = null!;
    [Wired] public List<SceneObject> stars = [];

    private Vector2? countPlace;

    public AwardData? data { get; private set; }
    public string dataName { get; private set; } = "";

    public static AwardBox Under(SceneObject parent, AwardData award, float scale = 1)
    {
        var box = ResoucesManage.LoadPrefab<AwardBox>(PrefabPaths.RAID_AWARDBOX, parent)!;
        box.SetData(award, scale);
        return box;
    }

    /// <summary>A reward that no table knows leaves the box empty.</summary>
    public virtual void SetData(AwardData award, float scale)
    {
        (data, Transform.LocalScale) = (award, new Vector3(scale));
        var (kind, id) = (award.mResourceTypeId, award.mId);
        var isDrawn = kind is MResourceType.Unit or MResourceType.Disc or MResourceType.Item or (>= 61 and <= 68) or 79 or 80;
        if (!isDrawn || RewardFacts.Of(kind, id) is not { } facts) return;
        icon.Owner.SetActive(true);
        switch (kind)
        {
            case MResourceType.Unit: UIIconFactory.GetUnitIcon(id, icon); break;
            case MResourceType.Disc: UIIconFactory.GetDiscIconOfPack(MasterDataManage.Require<MDisc>(id), icon); break;
            case MResourceType.Item: UIIconFactory.GetPropIcon(MasterDataManage.Require<MItem>(id), icon); break;
            default: UIIconFactory.GetOtherIcon(kind, icon); break;
        }

        dataName = facts.Name;
        SetRarity(facts.Stars);
        SetNum(award.amount);
    }

    /// <summary>The stars lie at the foot of the picture, as on all icons, and the count above them.</summary>
    public void SetRarity(int count)
    {
        foreach (var (index, star) in stars.Index()) star.SetActive(index < count);
        countPlace ??= numText.Transform.AnchoredPosition;
        numText.Transform.AnchoredPosition = countPlace.Value + new Vector2(0, count > 0 ? StarsHeight : 0);
    }

    public void SetNum(int count) => numText.Value = GameUtilTool.Times(count);
}
