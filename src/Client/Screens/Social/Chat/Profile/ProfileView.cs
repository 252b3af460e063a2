namespace Yorunami.Client;

/// <summary>What every profile of another player can do about them: apply, block, write.</summary>
public abstract class ProfileView : PopupView
{
    protected abstract ChatPlayerInfo Profile { get; }

    protected string BlockLabel => IsBlocked ? LanguageManager.Get("pingbijiechu") : LanguageManager.Get("pingbi");

    private bool IsBlocked => ChatManager.isNameShelded(Profile.playerName);

    private string MarkedName => Profile.playerName.Literally().In(Palette.GoldDeep);

    public void Send_ApplyFriend(int playerId) => Owner.GetOrAdd<FriendApplyApi>().Request(playerId);

    protected abstract void ShowWhetherBlocked();

    protected void ShowCommonMegBoxAddFriend() =>
        MessageBoxManage.ShowTwoButtonPopup(MarkedName + LanguageManager.Get("shifoushenqinghaoyou"), OnApplyFriendCallBack);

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

    private void OnApplyFriendCallBack()
    {
        if (!IsClosed) Send_ApplyFriend(Profile.playerID);
    }

    private void addSheld()
    {
        ChatManager.addSheldName(Profile.playerName);
        MessageBoxManage.Tell("yijingbeipingbichongqishizidongjiechu");
        if (!IsClosed) ShowWhetherBlocked();
    }
}
