namespace Yorunami.Client;

/// <summary>
/// The first panel of the handover. The player chooses whether an account moves away from this device or onto it.
/// </summary>
public sealed class MobileTop : Component
{
    [Wired] public Button btnDetail = null!, btnIssue = null!, btnChange = null!, btnSns = null!;

    public static void onBtnDetailClick() => CommonWebView.OpenPageSilently(CommonWebView.LinkAddress(PageLink.Handover));
}
