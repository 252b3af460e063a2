namespace Yorunami.Client;

/// <summary>Names the holder's buffs that a buff removes when it is installed.</summary>
public sealed record MAttackBuffReplace(EBuffConditionTarget replaceTarget, string replaceValue)
{
    public int[] GetReplaceValue() => TypedValue.Integers(replaceValue);
}
