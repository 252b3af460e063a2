namespace Yorunami.Client;

/// <summary>The player's invitation code, the ways to pass it on, and the rewards by the number of those invited.</summary>
public sealed class FriendInviteControl : FriendPage
{
    [Wired] public Text textCode = null!, textTotal = null!, textTotalNumber = null!;
    [Wired] public GameButton btnLine = null!, btnTwitter = null!, btnFb = null!;

    /// <summary>Rules beyond them are not shown.</summary>
    [Wired] public List<InvitationSlot> slots = null!;

    public override void OnChosen() => initInfo();

    private static string InviteBy(string networkKey) => LanguageManager.Get(networkKey) + LanguageManager.Get("zhaodai");

    private void initInfo()
    {
        var player = DataManage.Player;
        foreach (var (slot, rule) in slots.Zip(MasterDataManage.All<MinvitationRule>()))
            slot.Show(rule, player.invitationRewardRecived >= rule.invited_number);
        (btnLine.Text, btnTwitter.Text, btnFb.Text) =
            (InviteBy("friendsByMessenger"), InviteBy("friendsByLetter"), InviteBy("friendsByOtherNetwork"));
        textTotal.Value = $"{LanguageManager.Get("yizhaodaihaoyou")}         {LanguageManager.Get("ren")}";
        (textCode.Value, textTotalNumber.Value) = (player.invitationCode, $"{player.invitationCount}");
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

    private void onTwitterClick()
    {
        UiSound.Tap();
        if (!TwitterManager.GetInstance().IsUserKnown) TwitterManager.GetInstance().Login();
    }

    private void onFacebookClick() => UiSound.Tap();
}
