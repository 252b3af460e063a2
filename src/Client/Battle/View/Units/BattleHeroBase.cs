namespace Yorunami.Client;

/// <summary>The view of one fighter. Its object carries the fighter's UI name, so that touches find it.</summary>
public abstract class BattleHeroBase : Component
{
    public UnitLogic mUnitLogic { get; private set; } = null!;

    /// <summary>None in a battle that isn't drawn.</summary>
    public Unit3DModel? unit3DModel => Owner.GetInTree<Unit3DModel>(includeInactive: true);

    public virtual void InitUnitLogic(UnitLogic unitLogic)
    {
        mUnitLogic = unitLogic;
        Owner.Name = unitLogic.unitUIName;
    }

    protected override void OnDestroyed() => mUnitLogic?.Clear();
}
