namespace Yorunami.Client;

/// <summary>Water beats fire, fire beats wind, wind beats water; light and dark beat each other.</summary>
public static class ElementRules
{
    public static EElementalStatus StatusOf(EElementalType attacker, EElementalType rival) =>
        Beats(attacker, rival) ? EElementalStatus.GOOD
        : Beats(rival, attacker) ? EElementalStatus.ADVERSE
        : EElementalStatus.ORDINARY;

    private static bool Beats(EElementalType one, EElementalType other) => (one, other) is
        (EElementalType.water, EElementalType.fire)
        or (EElementalType.fire, EElementalType.wind)
        or (EElementalType.wind, EElementalType.water)
        or (EElementalType.light, EElementalType.dark)
        or (EElementalType.dark, EElementalType.light);
}
