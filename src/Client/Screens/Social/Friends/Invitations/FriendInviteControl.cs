namespace Yorunami.Client;

public sealed class FriendInviteControl : FriendPage
{
    [Wired] public Text textCode = null!, textTotal = null!, textTotalNumber = null!;
    [Wired] public GameButton btnLine = null!, btnTwitter = null!, btnFb = null!;

    [Wired] public List<InvitationSlot> slots = null!;

    public override void OnChosen() => initInfo();

    private static string InviteBy(string networkKey) => LanguageManager.Get(networkKey) + LanguageManager.Get("zhaodai");

    private void initInfo()
    {
        var player = DataManage.Player;
        var rewardedUpTo = player.invitationRewardRecived;
        foreach (var (slot, rule) in slots.Zip(MasterDataManage.All<MinvitationRule>()))
            slot.Show(rule, rewardedUpTo >= rule.invited_number);
        btnLine.Text = InviteBy("friendsByMessenger");
        btnTwitter.Text = InviteBy("friendsByLetter");
        btnFb.Text = InviteBy("friendsByOtherNetwork");
        textCode.Value = player.invitationCode;

        // The blanks leave room for the number, which is a text of its own.
        textTotal.Value = $"{LanguageManager.Get("yizhaodaihaoyou")}         {LanguageManager.Get("ren")}";
        textTotalNumber.Value = $"{player.invitationCount}";
    }

    private void CopyText()
    {
        Device.Clipboard = textCode.Value;
        MessageBoxManage.ShowOneBtnPopup("コピーしました。");
    }

    private void onLineClick()
    {
        Device.OpenAddress(CommonWebView.LinkAddress(PageLink.Invitation));
        UiSound.Tap();
    }

    // This network can't pass on the code. The button only lets the player log in there.
    private void onTwitterClick()
    {
        UiSound.Tap();
        if (!TwitterManager.GetInstance().IsUserKnown) TwitterManager.GetInstance().Login();
    }

    // The game has no such network, so the button does nothing but make its sound.
    private void onFacebookClick() => UiSound.Tap();
}
