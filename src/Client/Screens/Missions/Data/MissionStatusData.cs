namespace Yorunami.Client;

/// <summary>One step of a chain of achievement missions.</summary>
public sealed class MissionStatusData()
{
    public MissionStatusData(MAchievement record, bool claimed) : this() =>
        (mid, needCount, star, achiType, isCompleted) =
        (record.id, record.Need_achievement_resource_count, record.Star, record.Need_achievement_resource_type, claimed);

    public int mid { get; private set; }
    public int needCount { get; private set; }
    public int star { get; private set; }
    public int achiType { get; private set; }

    /// <summary>The reward has been claimed.</summary>
    public bool isCompleted { get; private set; }

    public int state { get; set; }

    public MAchievement mAchievement => MasterDataManage.Require<MAchievement>(mid);

    public void DecodeByString(string value)
    {
        var fields = new CompactText(value);
        (mid, needCount, star, achiType, isCompleted) =
            (fields.Int(0), fields.Int(1), fields.Int(3), fields.Int(4), fields.Flag(5));
    }
}
