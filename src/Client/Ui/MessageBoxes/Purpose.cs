namespace Yorunami.Client;

/// <summary>
/// Something that the player wants to do, such as a fight or a gacha draw, while the game checks whether they have all that it
/// needs.
/// <para>
/// Such a check may offer to sell what is missing. Meanwhile the thing itself can end, and then nothing may be sold for it any
/// more. So this asks whether it can still be done: before the checks, and again whenever the player agrees to buy something.
/// </para>
/// </summary>
internal static class Purpose
{
    /// <summary>Returns whether the thing for which the present checks run can still be done. Null while none run.</summary>
    private static readonly PerHost<Func<bool>?> Current = new();

    /// <summary>Runs checks before an action, and returns whether they allow it.</summary>
    /// <param name="isOn">Returns whether the action can still be done. If not, it also tells the player why.</param>
    /// <param name="checks">The checks. All message boxes that they show belong to this purpose.</param>
    public static bool Allows(Func<bool> isOn, Func<bool> checks)
    {
        var isAllowed = false;
        Pursue(isOn, () => isAllowed = checks());
        return isAllowed;
    }

    /// <summary>
    /// Runs checks before an action, or other code that may offer to sell what the action needs. If the action can't be done any
    /// more, nothing is run.
    /// </summary>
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

    /// <summary>
    /// Returns the action for a yes to a message box. It does what the given one does. But if the box belongs to a purpose that
    /// can't be reached any more, it does nothing.
    /// </summary>
    public static Action? Bind(Action? yes)
    {
        if (yes is null || Current.Value is not { } isOn) return yes;
        return () => Pursue(isOn, yes);
    }
}
