namespace Yorunami.Client;

/// <summary>A row of the list in which the player picks the addressee of private messages.</summary>
public sealed class ChatFriendItemControl : Component
{
    [Wired] public PlayerPlate plate = null!;

    /// <summary>The text in which <see cref="plate"/> shows the name.</summary>
    [Wired] public Text plyerName = null!;

    public Action? closeCallBack { get; set; }

    public void setInfo(FriendInfo friend) => plate.Show(friend.Card);

    /// <summary>Shows somebody who isn't a friend, but has written to the player.</summary>
    public void ShowWriter(ChatItemInfo letter)
    {
        plate.Show(letter.Sender);

        // The place of the last login tells when this person wrote.
        var writtenAtInSeconds = letter.creatTime / 1000;
        plate.ShowLastSeen(LanguageManager.Get("chatWrote", FriendManager.GetTimeFromLastLoginToNow(writtenAtInSeconds)));
    }

    /// <summary>Makes the person of this row the addressee of private messages, and closes the list.</summary>
    public void Sendhe()
    {
        ChatControl.instance?.addNameToPrivate(plyerName.Value);
        closeCallBack?.Invoke();
    }
}
