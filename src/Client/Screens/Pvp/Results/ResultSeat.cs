namespace Yorunami.Client;

/// <summary>The place of one player on the result screen: their card, their leader, and a button to become friends.</summary>
public sealed class ResultSeat : Component
{
    [Wired] public PVPPlayerInfoItem card = null!;
    [Wired] public FigureStand stand = null!;
    [Wired] public Button questBtn = null!;

    /// <summary>The text that takes the button's place if the player is a friend already.</summary>
    [Wired] public SceneObject addFriendTxt = null!;

    public void Show(PVPUserData? player)
    {
        Owner.SetActive(player is not null);
        card.SetData(player);
        if (player is null) return;

        var isMe = player.Card.IsOwn;
        var isFriend = player.Card.IsFriend;
        questBtn.Owner.SetActive(!isMe && !isFriend);
        addFriendTxt.SetActive(!isMe && isFriend);
        stand.Show(player.leader?.structureData);
        stand.Keep(player.isWin ? FigureStates.Win : FigureStates.Sad);
    }
}
