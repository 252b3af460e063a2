namespace Yorunami.Client;

/// <summary>One thing to show on one unit.</summary>
public sealed class BattleResultItem
{
    public BattleResultItemType battleResultItemType;

    /// <summary>The unit's HP before the change.</summary>
    public int OldValue;

    /// <summary>The change of HP, or the master id of a buff.</summary>
    public int value;
    public DestroyType destroyType;

    /// <summary>The unit concerned, unless it is the action's own blow on the unit that the item is filed under.</summary>
    public string? unitUIName;
    public int attackNum;
    public int continuousAttackNum = 1;
    public int buffId;
    public EComputingTimeType buffShowTime;
}
