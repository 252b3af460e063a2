namespace Yorunami.Client;

/// <summary>
/// Something that the player wants to do, such as a fight against a raid boss.
/// <para>
/// Before a fight, the game checks whether the player has all that is needed, and offers to sell what is missing. While the
/// player reads the offer, the raid can end. Then nothing may be sold for it any more. So this class asks whether the fight is
/// still possible: before the checks, and again when the player agrees to buy something.
/// </para>
/// </summary>
internal static class Purpose
{
    // Returns whether the present purpose can still be reached. Null if no checks are running.
    private static readonly PerHost<Func<bool>?> Current = new();

    /// <summary>Runs checks before an action, and returns whether they allow it.</summary>
    /// <param name="checkIsPossible">
    /// Returns whether the action is still possible. If it isn't, this also tells the player why.
    /// </param>
    /// <param name="checks">All message boxes that these checks show belong to this purpose.</param>
    public static bool Allows(Func<bool> checkIsPossible, Func<bool> checks)
    {
        var isAllowed = false;
        Pursue(checkIsPossible, () => isAllowed = checks());
        return isAllowed;
    }

    /// <summary>
    /// Runs checks before an action, or other code that may offer to sell what the action needs. If the action isn't possible any
    /// more, nothing is run.
    /// </summary>
    public static void Pursue(Func<bool> checkIsPossible, Action steps)
    {
        if (!checkIsPossible()) return;

        var outer = Current.Value;
        Current.Value = checkIsPossible;
        try
        {
            steps();
        }
        finally
        {
            Current.Value = outer;
        }
    }

    /// <summary>
    /// Returns what a message box has to call when the player says yes. Usually this is the given action. But if the box was
    /// opened for a purpose that can't be reached any more, a yes only tells the player so.
    /// </summary>
    public static Action? Bind(Action? yes)
    {
        if (yes is null || Current.Value is not { } checkIsPossible) return yes;
        return () => Pursue(checkIsPossible, yes);
    }
}
