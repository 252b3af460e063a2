namespace Yorunami.Client;

/// <summary>A skill that two to four units use together. Each further row of the table adds a buff.</summary>
public sealed class MUnionSkill : MSkillData
{
    public int costPoint { get; private set; }

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        mElementalId = row.Int(3);
        mEffectId = row.OptionalInt(4);
        mEffectRange = row.Int(5);
        targetType = (ESkillTargetType)row.Int(6);
        movementType = row.Int(7);
        skillRange = row.Int(8);
        mIsMutex = row.Int(11);
        sound = row[12];
        costPoint = row.Int(13);
        skillType = (ESkillType)row.Int(14);
        skillFactor = row.Float(15);
        dependValue = (EDependType)row.Int(16);
        imageResourceName = row[17];
        actionAttack = row[18];
        attackJitterTime = row.Int(19);
        do
            mBuffIds.Add(new BuffEntry(row.Int(9), row.Int(10)));
        while (row.ReadContinuation());
    }
}
