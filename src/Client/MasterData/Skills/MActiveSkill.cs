namespace Yorunami.Client;

/// <summary>
/// A skill that a unit uses on its turn. The skill's row can be followed by rows that continue it. A row without a target adds a
/// buff. A row with a target adds a child skill, which is used together with this skill or in its place.
/// </summary>
public sealed class MActiveSkill : MSkillData
{
    private const int TargetColumn = 9, BuffColumn = 12, SoundColumn = 15;

    /// <summary>The cooldown in seconds.</summary>
    public float waitTime { get; private set; }

    public int priority { get; private set; }

    public string conditionValue { get; private set; } = "";
    public EValueType conditionValueType { get; private set; }
    public ESkillConditionType conditionType { get; private set; }

    /// <summary>How much the union gauge rises when one of the player's units uses the skill.</summary>
    public int combinationEnergy { get; private set; }

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        DecodeColumnsSharedWithChildren(row);
        imageResourceName = row[3];
        mAttachBuffRate = row.Int(13);
        sound = SoundOrNull(row[SoundColumn]);
        actionAttack = row[23];
        attackJitterTime = row.Int(24);
        damageShowNum = row.Int(25);

        skillActionType = (ESkillActionType)(row.ColumnCount > 26 ? row.OptionalInt(26) : 0);
        skillActionTypeValue = row.ColumnCount > 27 ? row.Int(27) : 0;
        DecodeContinuations(row);
    }

    /// <summary>
    /// The threshold of the skill's condition. If the table has a range or a list, one of its values is picked. The same unit
    /// always gets the same value.
    /// </summary>
    public float GetConditionValue(int unitId) => TypedValue.Threshold(conditionValueType, conditionValue, seed: unitId + id);

    private void DecodeContinuations(TableReader row)
    {
        // The skill to which the next buffs belong: this skill, or the child skill that was read last.
        var current = this;
        while (row.ReadContinuation())
        {
            if (row.IsEmpty(TargetColumn))
            {
                current.mBuffIds.Add(new BuffEntry(row.Int(BuffColumn)));
                continue;
            }

            current = new MActiveSkill { sound = row[SoundColumn] };
            current.DecodeColumnsSharedWithChildren(row);
            childs.Add(current);
        }
    }

    private void DecodeColumnsSharedWithChildren(TableReader row)
    {
        priority = row.OptionalInt(4);
        waitTime = row.Int(5) * 0.001f;
        mElementalId = row.Int(6);
        mEffectId = row.Int(7);
        mEffectRange = row.Int(8);
        targetType = (ESkillTargetType)row.Int(TargetColumn);
        skillRange = row.Int(10);
        movementType = row.Int(11);
        mBuffIds.Add(new BuffEntry(row.Int(BuffColumn)));
        mIsMutex = row.Int(14);
        skillType = (ESkillType)row.Int(16);
        skillFactor = row.Float(17);
        dependValue = (EDependType)row.Int(18);
        combinationEnergy = row.Int(19);
        conditionValue = row[20];
        conditionValueType = (EValueType)row.OptionalInt(21);
        conditionType = (ESkillConditionType)row.OptionalInt(22);
    }
}
