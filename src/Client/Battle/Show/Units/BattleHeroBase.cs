namespace Yorunami.Client;

/// <summary>
/// The part of the display that belongs to a unit, or to the unit that stands for a side's union skills. Its scene object has the
/// unit's UI name, by which touches find it.
/// </summary>
public abstract class BattleHeroBase : Component
{
    private bool keepsNumbering;

    public UnitLogic mUnitLogic { get; private set; } = null!;

    public virtual void InitUnitLogic(UnitLogic unitLogic)
    {
        mUnitLogic = unitLogic;
        Owner.Name = unitLogic.unitUIName;
    }

    /// <summary>
    /// Called before the view is destroyed because its side is built anew. The numbering of units then goes on, and doesn't start
    /// again as after a battle.
    /// </summary>
    internal void KeepNumbering() => keepsNumbering = true;

    protected override void OnDestroyed()
    {
        if (!keepsNumbering) mUnitLogic?.Clear();
    }
}
