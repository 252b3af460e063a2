namespace Yorunami.Client;

/// <summary>A player who is no friend yet. Each button asks before it acts; the list shows those that it needs.</summary>
public sealed class FriendAddItemControl : FriendItem
{
    [Wired] public PlayerPlate plate = null!;
    [Wired] public GameImage emblem = null!;
    [Wired] public SceneObject noGuild = null!;
    [Wired] public GameButton btnApply = null!, btnAgree = null!, btnDisagree = null!, btnCancelApply = null!;
    [Wired] public Button btnSociety = null!;

    private static FriendManager Friends => FriendManager.Instance;

    private bool HasAsked => Friends.HasAsked(friendInfo.playerID);

    /// <summary>A search also finds friends, those who have been asked, and those who have asked.</summary>
    public void ShowWhetherToApply()
    {
        var isAsked = Friends.IsAsked(friendInfo.playerID);
        var isFriend = Friends.getFriendById(friendInfo.playerID) is not null;
        btnApply.Text = LanguageManager.Get(
            isFriend ? "haoyou" : isAsked ? "yishenqinghaoyou" : HasAsked ? "friendsAnswer" : "shenqinghaoyou");
        btnApply.AllowIf(
            !isAsked && !isFriend, LanguageManager.Get(isFriend ? ApiInfoCode.AlreadyFriends : ApiInfoCode.AlreadyApplied));
    }

    public void OnSureCallBackDeleteMyApply() => Friends.Send_DeleteMyAllpy(friendInfo.playerID);

    public void OnSureCallBackDeleteReceivedApply() => Friends.Send_RefuseApply(friendInfo.playerID);

    protected override void Show(FriendInfo info)
    {
        plate.Show(info.Card);
        btnSociety.Owner.SetActive(PlayerData.isOpenGuild);
        emblem.Owner.SetActive(info.societyId > 0);
        noGuild.SetActive(info.societyId <= 0);
        ShowEmblem(emblem);
    }

    private void onClickApply()
    {
        if (HasAsked) onClickAgree();
        else ShowCommonMegBox("shifoushenqinghaoyou", () => Friends.Send_ApplyFriend(friendInfo.playerID));
    }

    private void onClickAgree() =>
        ShowCommonMegBox("shifoutongyihaoyoushenqing", () => Friends.Send_AgreeApply(friendInfo.playerID));

    private void onClickDisagree() => ShowCommonMegBox_DeleteReceivedApply();

    private void onClickCancelApply() => ShowCommonMegBox_DeleteMyApply();

    private void onClickCheck() => showFriendInfoPanel();

    private void onClickSociety()
    {
        OpenGuild();
        UiSound.Tap();
    }

    private void ShowCommonMegBox_DeleteReceivedApply() =>
        ShowCommonMegBox("yaojianghaoyoujujue", OnSureCallBackDeleteReceivedApply);

    private void ShowCommonMegBox_DeleteMyApply() => ShowCommonMegBox("yaoquxiaoshenqinghaoyouma", OnSureCallBackDeleteMyApply);

    private void ShowCommonMegBox(string key, Action onSure) => MessageBoxManage.ShowTwoButtonPopup(
        friendInfo.friendName.Literally().In(Palette.GoldDeep) + LanguageManager.Get(key), onSure,
        inset: FriendInQuestion.Of(friendInfo.Card));
}
