namespace Yorunami.Client;

public static class Disabling
{
    /// <summary>Enables a control, or disables it and shows the reason whenever the player taps it.</summary>
    public static void AllowIf(this Control control, bool isAllowed, string otherwise) =>
        control.AllowIf(isAllowed, () => otherwise);

    /// <param name="otherwise">Returns the reason. It is called at each tap.</param>
    public static void AllowIf(this Control control, bool isAllowed, Func<string> otherwise)
    {
        control.Interactable = isAllowed;
        control.Owner.GetOrAdd<WhyDisabled>().Reason = otherwise;
    }
}
