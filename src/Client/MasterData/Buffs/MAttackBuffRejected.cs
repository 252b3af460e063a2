namespace Yorunami.Client;

/// <summary>Names the new buffs that a buff refuses while it is on a unit.</summary>
public sealed record MAttackBuffRejected(
    [property: AttName("reject_target")] EBuffConditionTarget rejectedTarget,
    [property: AttName("reject_value")] string rejectedValue)
{
    public int[] GetRejectedValue() => TypedValue.Integers(rejectedValue);
}
