namespace Yorunami.Client;

/// <summary>An achievement: a mission without a time limit.</summary>
public sealed class MissionStatusData
{
    public MissionStatusData() { }

    public MissionStatusData(MAchievement record, bool claimed)
    {
        mid = record.id;
        needCount = record.Need_achievement_resource_count;
        star = record.Star;
        achiType = record.Need_achievement_resource_type;
        isCompleted = claimed;
    }

    public int mid { get; private set; }

    public int needCount { get; private set; }

    /// <summary>How hard the achievement is, compared with others that count the same kind of action.</summary>
    public int star { get; private set; }

    /// <summary>The id of the kind of action that the achievement counts, such as winning a fight.</summary>
    public int achiType { get; private set; }

    /// <summary>Whether the reward was claimed. An achievement that is only reached isn't completed yet.</summary>
    public bool isCompleted { get; private set; }

    /// <summary>One of <see cref="MissionState"/>.</summary>
    public int state { get; set; }

    public MAchievement mAchievement => MasterDataManage.Require<MAchievement>(mid);

    public void DecodeByString(string value)
    {
        var fields = new CompactText(value);
        mid = fields.Int(0);
        needCount = fields.Int(1);
        star = fields.Int(3);
        achiType = fields.Int(4);
        isCompleted = fields.Flag(5);
    }
}
