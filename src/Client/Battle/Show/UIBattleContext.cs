namespace Yorunami.Client;

/// <summary>
/// The units' views, and the callbacks for the end of an action. The battle's manager gives them to the classes that show the
/// action.
/// </summary>
public sealed class UIBattleContext
{
    public delegate void DlgBattleEnd(BattleContext battleContext, BattleItem battleItem);

    public IReadOnlyDictionary<string, BattleHeroBase> unitTroops { get; private set; } =
        new Dictionary<string, BattleHeroBase>();

    /// <summary>Called once for each action, when both the attacker's animation and the skill's effects have ended.</summary>
    public DlgBattleEnd? battleEndFunc { get; init; }

    /// <summary>Called once for each action, when the attacker's own animation has ended.</summary>
    public DlgBattleEnd? battleUnitAnimationEndFunc { get; init; }

    public void SetUnitTroops(IReadOnlyDictionary<string, BattleHeroBase> troops) => unitTroops = troops;

    /// <summary>The view of the unit with this UI name, or null if there is none or it has been destroyed.</summary>
    public T? ViewOf<T>(string? unitUIName) where T : BattleHeroBase
    {
        if (unitUIName is null) return null;
        var view = unitTroops.GetValueOrDefault(unitUIName) as T;
        return view == null ? null : view;
    }
}
