namespace Yorunami.Client;

/// <summary>A friend in the chat's picker.</summary>
public sealed class ChatFriendItemControl : Component
{
    [Wired] public GameImage plyerHeadIcon = null!;
    [Wired] public Text plyerName = null!;
    [Wired] public PresenceLabel textTime = null!;

    public Action? closeCallBack { get; set; }

    public void setInfo(FriendInfo friend)
    {
        plyerName.Value = friend.friendName;
        textTime.Show(friend.status, friend.lastTime);
        UIIconFactory.GetUserIcon(friend.snsIconUrl, plyerHeadIcon, friend.gender);
    }

    /// <summary>Somebody who is no friend, but has written.</summary>
    public void ShowWriter(ChatItemInfo letter)
    {
        plyerName.Value = letter.playerName;
        textTime.ShowRemark(LanguageManager.Get("chatWrote", FriendManager.GetTimeFromLastLoginToNow(letter.creatTime / 1000)));
        UIIconFactory.GetUserIcon(letter.senderSnsIconUrl, plyerHeadIcon, letter.senderGender);
    }

    public void Sendhe()
    {
        ChatControl.instance?.addNameToPrivate(plyerName.Value);
        closeCallBack?.Invoke();
    }
}
