namespace Yorunami.Client;

public static class Disabling
{
    /// <summary>Enables the control, or disables it with the reason that a tap on it then shows.</summary>
    public static void AllowIf(this Control control, bool isAllowed, string otherwise)
    {
        control.Interactable = isAllowed;
        control.Owner.GetOrAdd<WhyDisabled>().Reason = otherwise;
    }
}
