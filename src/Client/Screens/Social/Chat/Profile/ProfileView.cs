namespace Yorunami.Client;

/// <summary>The base of all profiles of other players. It can ask them to be friends, block them, and write to them.</summary>
public abstract class ProfileView : PopupView
{
    protected abstract ChatPlayerInfo Profile { get; }

    protected string BlockLabel => IsBlocked ? LanguageManager.Get("pingbijiechu") : LanguageManager.Get("pingbi");

    private bool IsBlocked => ChatManager.isNameShelded(Profile.playerName);

    private string MarkedName => Profile.playerName.Literally().In(Palette.GoldDeep);

    // The request isn't sent by this object. When the player answers the question, the end of a battle may have closed the
    // profile.
    public void Send_ApplyFriend(int playerId) =>
        SceneConstant.networkController.Ask<FriendApplyApi>(request => request.Request(playerId));

    protected abstract void ShowWhetherBlocked();

    protected void ShowCommonMegBoxAddFriend()
    {
        var asked = Profile.playerID;
        var question = MarkedName + LanguageManager.Get(
            FriendManager.Instance.HasAsked(asked) ? "shifoutongyihaoyoushenqing" : "shifoushenqinghaoyou");
        MessageBoxManage.ShowTwoButtonPopup(question, () => Send_ApplyFriend(asked));
    }

    /// <summary>Asks whether to block the player, or ends the block at once.</summary>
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
