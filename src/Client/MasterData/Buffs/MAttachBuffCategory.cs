namespace Yorunami.Client;

/// <summary>A family of buffs: their icon, their logic, and whether they help or harm.</summary>
public sealed class MAttachBuffCategory : DataBase
{
    public int priority { get; private set; }
    public string imageResourceName { get; private set; } = "";
    public int mEffectId { get; private set; }

    /// <summary>Whether the buffs help or harm: 1 for a gain, 2 for a debuff.</summary>
    public int buffType { get; private set; }

    public EComputingTimeType computingTimeType { get; private set; }
    public EBuffTargetType targetType { get; private set; }

    public override void Decode(TableReader row)
    {
        base.Decode(row);
        priority = row.Int(3);
        imageResourceName = row[4];
        mEffectId = row.Int(5);
        buffType = row.Int(6);
        computingTimeType = (EComputingTimeType)row.Int(7);
        targetType = (EBuffTargetType)row.Int(8);
    }
}
