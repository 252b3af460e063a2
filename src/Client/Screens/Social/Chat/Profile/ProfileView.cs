namespace Yorunami.Client;

/// <summary>What every profile of another player can do about them: apply, block, write.</summary>
public abstract class ProfileView : PopupView
{
    protected abstract ChatPlayerInfo Profile { get; }

    protected string BlockLabel => IsBlocked ? LanguageManager.Get("pingbijiechu") : LanguageManager.Get("pingbi");

    private bool IsBlocked => ChatManager.isNameShelded(Profile.playerName);

    private string MarkedName => Profile.playerName.Literally().In(Palette.GoldDeep);

    // Not from this object: the question may be answered when a battle's end has closed the profile.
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

    /// <summary>Only blocking asks first.</summary>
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
