namespace Yorunami.Client;

/// <summary>Removes the link to a social network.</summary>
public sealed class SnsSetting : PopupView
{
    private const int NoNetwork = 0;

    [Wired] public Button btnTwitter = null!, btnFB = null!;

    public Action? Unlinked { get; set; }

    protected override void OnOpening() => UpdateSnsType();

    private void UpdateSnsType()
    {
        btnFB.Owner.SetActive(DataManage.Player.snsType == SNStype.FACE_BOOK);
        btnTwitter.Owner.SetActive(DataManage.Player.snsType == SNStype.TWITTER);
    }

    private void onUnBundingFBClisk() => Unlink(then: null);

    // Only once the server has agreed: after a refusal the link still stands.
    private void onUnBundingTWClisk() => Unlink(TwitterManager.GetInstance().LogOut);

    private void Unlink(Action? then)
    {
        UiSound.Tap();
        this.Ask<BindSNSApi>(request => request.Request(DataManage.Player.playerId, NoNetwork, "", "")).Then(() =>
        {
            Unlinked?.Invoke();
            then?.Invoke();
            Close();
            Toast.Show(LanguageManager.Get("snsUnlinked"));
        });
    }
}
