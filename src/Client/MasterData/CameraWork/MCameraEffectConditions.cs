/*
 * Holds one condition of a camera effect, which MCameraEffect names by id in its conditionIds.
 */
namespace Yorunami.Client;

public sealed class MCameraEffectConditions : MDataCache
{
    public int id { get; private set; }
    public ECameraEffectConditonType conditionType { get; private set; }
    public string conditionValue { get; private set; } = "";
    public EValueType conditionValueType { get; private set; }

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        conditionType = (ECameraEffectConditonType)row.Int(1);
        conditionValue = row[2];
        conditionValueType = (EValueType)row.Int(3);
        cacheKey = id;
    }

    /// <summary>
    /// Passes the sum of both ids as the seed: unit 7 with condition 5 gives 12, as does unit 8
    /// with condition 4.
    /// </summary>
    public float GetConditionValue(int unitId) =>
        TypedValue.Threshold(conditionValueType, conditionValue, seed: unitId + id);
}
