namespace Yorunami.Client;

/// <summary>A small box that shows one player, with a button that asks them to be friends or accepts their application.</summary>
public sealed class messageBoxCheckFriendControl : Component
{
    [Wired] public PlayerPlate plate = null!;
    [Wired] public Text textLevel = null!;
    [Wired] public SceneObject textFullWarning = null!;
    [Wired] public GameImage IconMainUnit = null!;
    [Wired] public GameButton btnApply = null!;

    private bool isAgreeBox;

    public FriendInfo friendInfo { get; private set; } = new();

    private static FriendManager Friends => FriendManager.Instance;

    /// <param name="isAgree">Whether the button accepts an application of the shown player, and doesn't send one.</param>
    public void setInfo(FriendInfo info, bool isShowApplyButton, bool isAgree)
    {
        friendInfo = info;
        isAgreeBox = isAgree;
        plate.Show(info.Card);

        textLevel.Value = $"{info.mainUnit?.lv ?? 0}";
        if (info.mainUnit is { } unit) UIIconFactory.GetUnitIcon(unit.mUnitId, IconMainUnit);
        IconMainUnit.Owner.SetActive(IconMainUnit.Sprite != null);

        var hasTooManyFriends = Friends.friendInfoList_myFriend.Count > FriendManager.MAX_FRIEND_NUMBER;
        var offersToApply = isShowApplyButton && !isAgree;
        textFullWarning.SetActive(offersToApply && hasTooManyFriends);
        btnApply.Owner.SetActive(isAgree || (offersToApply && !hasTooManyFriends));

        // These words and the questions below look like texts, but are keys of the language table.
        btnApply.Text = LanguageManager.Get(isAgree ? "認証する" : "フレント申請");
    }

    public void OnButCloseClick()
    {
        Friends.HideMsgBoxFriendInfo();
        UiSound.Cancel();
    }

    private void OnBtnApplyClick()
    {
        var question = isAgreeBox ? "さんからの フレントリクエストを認証しますか?" : "さんに フレント申請をしますか?";
        MessageBoxManage.ShowTwoButtonPopup(friendInfo.friendName.Literally() + LanguageManager.Get(question), OnSureCallBack);
        UiSound.Select();
    }

    private void OnSureCallBack()
    {
        if (isAgreeBox) Friends.Send_AgreeApply(friendInfo.playerID);
        else Friends.Send_ApplyFriend(friendInfo.playerID);
        Friends.HideMsgBoxFriendInfo();
    }
}
