namespace Yorunami.Client;

/// <summary>Names the buffs that a new buff removes from the unit on which it is laid.</summary>
public sealed record MAttackBuffReplace(EBuffConditionTarget replaceTarget, string replaceValue)
{
    public int[] GetReplaceValue() => TypedValue.Integers(replaceValue);
}
