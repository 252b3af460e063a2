namespace Yorunami.Client;

/// <summary>A participant on the result screen: their leader on their card, and the way to become friends.</summary>
public sealed class ResultSeat : Component
{
    [Wired] public PVPPlayerInfoItem card = null!;
    [Wired] public FigureStand stand = null!;
    [Wired] public Button questBtn = null!;

    /// <summary>Stands in the button's place for a friend.</summary>
    [Wired] public SceneObject addFriendTxt = null!;

    public void Show(PVPUserData? player)
    {
        Owner.SetActive(player is not null);
        card.SetData(player);
        if (player is null) return;
        var (isMe, isFriend) = (player.Card.IsPlayer, player.Card.IsFriend);
        questBtn.Owner.SetActive(!isMe && !isFriend);
        addFriendTxt.SetActive(!isMe && isFriend);
        stand.Show(player.leader?.structureData);
        stand.Keep(player.isWin ? FigureStates.Win : FigureStates.Sad);
    }
}
