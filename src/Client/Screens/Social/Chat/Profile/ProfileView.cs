/*
 * Holds the actions that profile popups share: friend requests, blocking and private messages. A
 * subclass supplies the profile and redraws its block label in ShowWhetherBlocked, which runs
 * after each change of the block list made here.
 */
namespace Yorunami.Client;

public abstract class ProfileView : PopupView
{
    protected abstract ChatPlayerInfo Profile { get; }

    protected string BlockLabel => IsBlocked ? LanguageManager.Get("pingbijiechu") : LanguageManager.Get("pingbi");

    /// <summary>
    /// Blocking goes by name, not by id, as chat messages are also filtered by their sender's name.
    /// </summary>
    private bool IsBlocked => ChatManager.isNameShelded(Profile.playerName);

    private string ColouredName => Profile.playerName.Literally().In(Palette.GoldDeep);

    // The network controller asks, because this view may be closed before the player answers the question. The end of a battle
    // closes it, for example.
    public void Send_ApplyFriend(int playerId) =>
        SceneConstant.networkController.Ask<FriendApplyApi>(request => request.Request(playerId));

    protected abstract void ShowWhetherBlocked();

    protected void ShowCommonMegBoxAddFriend()
    {
        // Read before the question, so that a yes goes to the player it named.
        var playerId = Profile.playerID;
        var question = ColouredName + LanguageManager.Get(
            FriendManager.Instance.HasAskedPlayer(playerId) ? "shifoutongyihaoyoushenqing" : "shifoushenqinghaoyou");
        MessageBoxManage.ShowTwoButtonPopup(question, () => Send_ApplyFriend(playerId));
    }

    protected void ToggleBlock()
    {
        UiSound.Tap();
        // Unblocking takes effect at once, but blocking waits for a yes in addSheld.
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
        var question = LanguageManager.Get("buxianshixxdeliaotianxinxima").Replace("@", ColouredName);
        MessageBoxManage.ShowTwoButtonPopup(question, addSheld);
    }

    private void addSheld()
    {
        ChatManager.addSheldName(Profile.playerName);
        MessageBoxManage.Tell("yijingbeipingbichongqishizidongjiechu");
        // The popup may have closed before the answer; the name is blocked anyway, and only the
        // redraw is skipped.
        if (!IsClosed) ShowWhetherBlocked();
    }
}
