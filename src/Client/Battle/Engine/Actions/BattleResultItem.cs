namespace Yorunami.Client;

/// <summary>One effect of an action that the stage shows on a unit, such as lost HP or a new buff.</summary>
public sealed class BattleResultItem
{
    public BattleResultItemType battleResultItemType;

    /// <summary>The unit's HP before the change.</summary>
    public int OldValue;

    /// <summary>The change of HP, or the master id of a buff.</summary>
    public int value;
    public DestroyType destroyType;

    /// <summary>
    /// The name of the unit on which this is shown, or null if that is the defender under whom the action lists it.
    /// </summary>
    public string? unitUIName;
    public int attackNum;
    public int continuousAttackNum = 1;
    public int buffId;
    public EComputingTimeType buffShowTime;
}
