namespace Yorunami.Client;

/// <summary>The view of one fighter. Its object carries the fighter's UI name, so that touches find it.</summary>
public abstract class BattleHeroBase : Component
{
    private bool givesWay;

    public UnitLogic mUnitLogic { get; private set; } = null!;

    public virtual void InitUnitLogic(UnitLogic unitLogic)
    {
        mUnitLogic = unitLogic;
        Owner.Name = unitLogic.unitUIName;
    }

    /// <summary>The view is about to go, but not the battle: the units that follow go on with the running numbers.</summary>
    internal void GiveWay() => givesWay = true;

    protected override void OnDestroyed()
    {
        if (!givesWay) mUnitLogic?.Clear();
    }
}
