namespace Yorunami.Client;

public static class ElementRules
{
    /// <summary>How well the attacker's element does against the rival's. Where each beats the other, it does well.</summary>
    public static EElementalStatus StatusOf(EElementalType attacker, EElementalType rival)
    {
        if (Beats(attacker, rival)) return EElementalStatus.GOOD;
        return Beats(rival, attacker) ? EElementalStatus.ADVERSE : EElementalStatus.ORDINARY;
    }

    private static bool Beats(EElementalType one, EElementalType other) => (one, other) is
        (EElementalType.water, EElementalType.fire)
        or (EElementalType.fire, EElementalType.wind)
        or (EElementalType.wind, EElementalType.water)
        or (EElementalType.light, EElementalType.dark)
        or (EElementalType.dark, EElementalType.light);
}
