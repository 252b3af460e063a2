namespace Yorunami.Client;

/// <summary>Names the new buffs that a buff refuses while it is on a unit.</summary>
public sealed record MAttackBuffRejected(EBuffConditionTarget rejectedTarget, string rejectedValue)
{
    public int[] GetRejectedValue() => TypedValue.Integers(rejectedValue);
}
