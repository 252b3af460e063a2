namespace Yorunami.Client;

/// <summary>
/// What the player is about to do when a check stops them, and perhaps sells what they lack for it: a fight, a draw. Nothing is
/// sold for what has ended. So it is asked whether that is still on before the checks, and again before each yes that follows.
/// </summary>
internal static class Purpose
{
    private static readonly PerHost<Func<bool>?> Current = new();

    /// <param name="isOn">It says why not.</param>
    /// <param name="checks">All boxes that they show, and those to which a yes leads, are there for this purpose.</param>
    public static bool Allows(Func<bool> isOn, Func<bool> checks)
    {
        var isAllowed = false;
        Pursue(isOn, () => isAllowed = checks());
        return isAllowed;
    }

    /// <inheritdoc cref="Allows"/>
    public static void Pursue(Func<bool> isOn, Action checks)
    {
        if (!isOn()) return;
        var outer = Current.Value;
        Current.Value = isOn;
        try
        {
            checks();
        }
        finally
        {
            Current.Value = outer;
        }
    }

    /// <summary>The answer to a question that is being asked, so that it counts only while the purpose can be had.</summary>
    public static Action? Bind(Action? yes) =>
        yes is null || Current.Value is not { } isOn ? yes : () => Pursue(isOn, yes);
}
