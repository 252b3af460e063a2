namespace Yorunami.Client;

/// <summary>What the show of an action needs from the manager: the units' views, and whom to tell when it ends.</summary>
public sealed class UIBattleContext
{
    public delegate void DlgBattleEnd(BattleContext battleContext, BattleItem battleItem);

    public IReadOnlyDictionary<string, BattleHeroBase> unitTroops { get; private set; } =
        new Dictionary<string, BattleHeroBase>();

    /// <summary>Called once, when both the attacker's animation and the skill's effects have ended.</summary>
    public DlgBattleEnd? battleEndFunc { get; init; }

    /// <summary>Called once, when the attacker's own animation has ended.</summary>
    public DlgBattleEnd? battleUnitAnimationEndFunc { get; init; }

    public void SetUnitTroops(IReadOnlyDictionary<string, BattleHeroBase> troops) => unitTroops = troops;

    /// <summary>The view under a UI name, unless there is none or it has been destroyed.</summary>
    public T? ViewOf<T>(string? unitUIName) where T : BattleHeroBase =>
        unitUIName is not null && unitTroops.GetValueOrDefault(unitUIName) is T view && view != null ? view : null;
}
