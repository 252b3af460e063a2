/*
 * Shows one player and turns taps on its buttons into friend requests. FriendRows.Add hands the
 * player over through setInfo, which calls Show; the list then switches on the buttons it needs,
 * and the search tab also calls ShowWhetherToApply after each update. A button that changes a
 * friendship first opens a question, and only a confirmation sends the request through
 * FriendManager. The row doesn't change itself then: it waits for new lists, whose events make the
 * tabs redraw.
 */
namespace Yorunami.Client;

/// <summary>
/// A row with a player in the search or among the applications. Each list shows only the buttons that it needs.
/// </summary>
public sealed class FriendAddItemControl : FriendItem
{
    [Wired] public PlayerPlate plate = null!;
    [Wired] public GameImage emblem = null!;
    [Wired] public SceneObject noGuild = null!;
    [Wired] public GameButton btnApply = null!, btnAgree = null!, btnDisagree = null!, btnCancelApply = null!;
    [Wired] public Button btnSociety = null!;

    private static FriendManager Friends => FriendManager.Instance;

    private bool HasAskedPlayer => Friends.HasAskedPlayer(friendInfo.playerID);

    public void ShowWhetherToApply()
    {
        // The order matters for someone in several lists: friendship wins over a sent application,
        // and that over a received one.
        var isAskedByPlayer = Friends.IsAskedByPlayer(friendInfo.playerID);
        var isFriend = Friends.getFriendById(friendInfo.playerID) is not null;
        if (isFriend) btnApply.Text = LanguageManager.Get("haoyou");
        else if (isAskedByPlayer) btnApply.Text = LanguageManager.Get("yishenqinghaoyou");
        else if (HasAskedPlayer) btnApply.Text = LanguageManager.Get("friendsAnswer");
        else btnApply.Text = LanguageManager.Get("shenqinghaoyou");

        // The server would refuse the application with this code, which is also the key of the text for the player.
        var whyNot = isFriend ? ApiInfoCode.AlreadyFriends : ApiInfoCode.AlreadyApplied;
        // Someone who has applied to the player doesn't block the button, because a tap then
        // accepts them.
        btnApply.AllowIf(!isFriend && !isAskedByPlayer, LanguageManager.Get(whyNot));
    }

    public void OnSureCallBackDeleteMyApply() => Friends.Send_DeleteMyAllpy(friendInfo.playerID);

    public void OnSureCallBackDeleteReceivedApply() => Friends.Send_RefuseApply(friendInfo.playerID);

    protected override void Show(FriendInfo info)
    {
        plate.Show(info.Card);
        btnSociety.Owner.SetActive(PlayerData.isOpenGuild);
        // A guild id of 0 or less means no guild, so exactly one of the two objects is active.
        emblem.Owner.SetActive(info.societyId > 0);
        noGuild.SetActive(info.societyId <= 0);
        ShowEmblem(emblem);
    }

    private void onClickApply()
    {
        // Looked up again at the tap, so an application that arrived after the label was set is
        // accepted, not answered with another one.
        if (HasAskedPlayer) onClickAgree();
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

    /// <summary>
    /// The table text directly follows the name, so it has to read as the rest of that sentence.
    /// </summary>
    private void ShowCommonMegBox(string key, Action onSure) => MessageBoxManage.ShowTwoButtonPopup(
        friendInfo.friendName.Literally().In(Palette.GoldDeep) + LanguageManager.Get(key), onSure,
        inset: FriendInQuestion.Of(friendInfo.Card));
}
