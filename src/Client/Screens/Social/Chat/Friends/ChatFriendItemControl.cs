namespace Yorunami.Client;

/// <summary>A friend in the chat's picker.</summary>
public sealed class ChatFriendItemControl : Component
{
    [Wired] public PlayerPlate plate = null!;
    [Wired] public Text plyerName = null!;

    public Action? closeCallBack { get; set; }

    public void setInfo(FriendInfo friend) => plate.Show(friend.Card);

    /// <summary>Somebody who is no friend, but has written.</summary>
    public void ShowWriter(ChatItemInfo letter)
    {
        plate.Show(letter.Sender);
        plate.ShowLastSeen(
            LanguageManager.Get("chatWrote", FriendManager.GetTimeFromLastLoginToNow(letter.creatTime / 1000)));
    }

    public void Sendhe()
    {
        ChatControl.instance?.addNameToPrivate(plyerName.Value);
        closeCallBack?.Invoke();
    }
}
