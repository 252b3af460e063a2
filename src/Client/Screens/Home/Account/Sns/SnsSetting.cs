/*
 * Removes the link by sending the request that also makes links, with network 0 and an empty id,
 * and forgets a Twitter login only after the reply.
 */
namespace Yorunami.Client;

/// <summary>A popup in which the player can remove the link to a social network.</summary>
public sealed class SnsSetting : PopupView
{
    private const int NoNetwork = 0;

    [Wired] public Button btnTwitter = null!, btnFB = null!;

    public Action? Unlinked { get; set; }

    protected override void OnOpening() => UpdateSnsType();

    private void UpdateSnsType()
    {
        // At most one button shows: snsType 2 shows btnTwitter, and 0 hides both.
        btnFB.Owner.SetActive(DataManage.Player.snsType == SNStype.FACE_BOOK);
        btnTwitter.Owner.SetActive(DataManage.Player.snsType == SNStype.TWITTER);
    }

    private void onUnBundingFBClisk() => Unlink(logOut: null);

    private void onUnBundingTWClisk() => Unlink(TwitterManager.GetInstance().LogOut);

    private void Unlink(Action? logOut)
    {
        UiSound.Tap();
        this.Ask<BindSNSApi>(request => request.Request(DataManage.Player.playerId, NoNetwork, "", "")).Then(() =>
        {
            Unlinked?.Invoke();
            // Otherwise IsUserKnown would stay true, and SnsPanel would reuse the account without
            // a login.
            logOut?.Invoke();
            Close();
            Toast.Show(LanguageManager.Get("snsUnlinked"));
        });
    }
}
