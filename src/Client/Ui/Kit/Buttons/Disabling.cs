namespace Yorunami.Client;

public static class Disabling
{
    /// <summary>Enables the control, or disables it with the reason that a tap on it then shows.</summary>
    public static void AllowIf(this Control control, bool isAllowed, string otherwise) =>
        control.AllowIf(isAllowed, () => otherwise);

    /// <summary>The same with a reason that may change until the tap.</summary>
    public static void AllowIf(this Control control, bool isAllowed, Func<string> otherwise)
    {
        control.Interactable = isAllowed;
        control.Owner.GetOrAdd<WhyDisabled>().Reason = otherwise;
    }
}
