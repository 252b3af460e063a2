namespace Yorunami.Client;

/// <summary>One step of a chain of achievement missions.</summary>
public sealed class MissionStatusData(MAchievement record, bool claimed)
{
    public MAchievement mAchievement => record;
    public int mid => record.id;
    public int needCount => record.Need_achievement_resource_count;
    public int star => record.Star;
    public int achiType => record.Need_achievement_resource_type;

    /// <summary>The reward has been claimed.</summary>
    public bool isCompleted => claimed;

    public int state { get; set; }
}
