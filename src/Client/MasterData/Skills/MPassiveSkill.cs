namespace Yorunami.Client;

/// <summary>A skill that works by itself. It has a single buff, which it lays on its targets when the battle begins.</summary>
public sealed class MPassiveSkill : MSkillData
{
    [AttName("trigger_type")] public ESkillTriggerType eSkillTriggerType { get; private set; }

    /// <summary>A column of the table that nothing uses.</summary>
    public int passiveSkillType { get; private set; }

    public bool isLeader { get; private set; }

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        mElementalId = row.Int(3);
        imageResourceName = row[4];
        eSkillTriggerType = (ESkillTriggerType)row.Int(5);
        mEffectId = row.Int(6);
        mEffectRange = row.Int(7);
        targetType = (ESkillTargetType)row.Int(8);
        skillRange = row.Int(9);
        sound = row[11];
        passiveSkillType = row.Int(12);
        isLeader = row.NumberFlag(13);
        mBuffIds.Add(new BuffEntry(row.Int(10)));
    }
}
