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
        btnFB.Owner.SetActive(DataManage.Player.snsType == SNStype.FACE_BOOK);
        btnTwitter.Owner.SetActive(DataManage.Player.snsType == SNStype.TWITTER);
    }

    private void onUnBundingFBClisk() => Unlink(then: null);

    private void onUnBundingTWClisk() => Unlink(TwitterManager.GetInstance().LogOut);

    // then: Called when the server has removed the link. If it refuses, the player stays linked.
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
