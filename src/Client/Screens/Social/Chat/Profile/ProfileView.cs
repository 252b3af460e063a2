namespace Yorunami.Client;

public abstract class ProfileView : PopupView
{
    protected abstract ChatPlayerInfo Profile { get; }

    protected string BlockLabel => IsBlocked ? LanguageManager.Get("pingbijiechu") : LanguageManager.Get("pingbi");

    private bool IsBlocked => ChatManager.isNameShelded(Profile.playerName);

    private string MarkedName => Profile.playerName.Literally().In(Palette.GoldDeep);

    // The profile doesn't send this itself. The end of a battle may have closed it before the player agrees to the question.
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
        if (IsBlocked) ChatManager.removeSheldName(Profile.playerName);
        else AskToBlock();
        ShowWhetherBlocked();
    }

    protected void WritePrivately()
    {
        Close();
        ChatControl.OpenPrivateChat(Profile.playerName);
    }

    private void AskToBlock()
    {
        var question = LanguageManager.Get("buxianshixxdeliaotianxinxima").Replace("@", MarkedName);
        MessageBoxManage.ShowTwoButtonPopup(question, addSheld);
    }

    private void addSheld()
    {
        ChatManager.addSheldName(Profile.playerName);
        MessageBoxManage.Tell("yijingbeipingbichongqishizidongjiechu");
        if (!IsClosed) ShowWhetherBlocked();
    }
}
