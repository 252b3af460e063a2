namespace Yorunami.Client;

/// <summary>A buff that changes a stat of its holder at each cast, and takes all these changes back at its end.</summary>
public abstract class StatBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    private int added;

    /// <summary>The holder's stat without discs and buffs.</summary>
    protected abstract int BaseValue { get; }

    protected abstract void Add(int amount);

    protected override bool Act(BattleTurnStatus? turn)
    {
        var amount = ValueOf(BaseValue);
        Add(amount);
        added += amount;
        return true;
    }

    protected override void Undo(BattleTurnStatus? turn) => Add(-added);
}
