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

    /// <summary>The hit of the action with which this is shown, from 0. Every action has a single hit.</summary>
    public int attackNum;

    /// <summary>The series of hits to which the hit belongs. Every action has a single one.</summary>
    public int continuousAttackNum = 1;

    /// <summary>The id that a buff has in this battle, as in <see cref="BuffLogic.BuffId"/>.</summary>
    public int buffId;

    /// <summary>
    /// When the stage shows this result. During an action it shows those with SkillComplete or Get_Hurt, and between actions only
    /// those with SkillComplete.
    /// </summary>
    public EComputingTimeType buffShowTime;
}
