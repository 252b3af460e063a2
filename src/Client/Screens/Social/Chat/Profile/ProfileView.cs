namespace Yorunami.Client;

/// <summary>The base of all profiles of other players.</summary>
public abstract class ProfileView : PopupView
{
    protected abstract ChatPlayerInfo Profile { get; }

    protected string BlockLabel => IsBlocked ? LanguageManager.Get("pingbijiechu") : LanguageManager.Get("pingbi");

    private bool IsBlocked => ChatManager.isNameShelded(Profile.playerName);

    private string MarkedName => Profile.playerName.Literally().In(Palette.GoldDeep);

    // The end of a battle may close the profile before the player has answered the question. So it isn't the profile that sends
    // this request.
    public void Send_ApplyFriend(int playerId) =>
        SceneConstant.networkController.Ask<FriendApplyApi>(request => request.Request(playerId));

    protected abstract void ShowWhetherBlocked();

    protected void ShowCommonMegBoxAddFriend()
    {
        var playerId = Profile.playerID;
        var question = MarkedName + LanguageManager.Get(
            FriendManager.Instance.HasAsked(playerId) ? "shifoutongyihaoyoushenqing" : "shifoushenqinghaoyou");
        MessageBoxManage.ShowTwoButtonPopup(question, () => Send_ApplyFriend(playerId));
    }

    protected void ToggleBlock()
    {
        UiSound.Tap();
        var question = LanguageManager.Get("buxianshixxdeliaotianxinxima").Replace("@", MarkedName);
        if (IsBlocked) ChatManager.removeSheldName(Profile.playerName);
        else MessageBoxManage.ShowTwoButtonPopup(question, addSheld);
        ShowWhetherBlocked();
    }

    protected void WritePrivately()
    {
        Close();
        ChatControl.OpenPrivateChat(Profile.playerName);
    }

    private void addSheld()
    {
        ChatManager.addSheldName(Profile.playerName);
        MessageBoxManage.Tell("yijingbeipingbichongqishizidongjiechu");
        if (!IsClosed) ShowWhetherBlocked();
    }
}
