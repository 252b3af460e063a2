namespace Yorunami.Client;

/// <summary>
/// The popup that invites the player to a match. It shows who asks, and with which team, and it can open over any screen.
/// </summary>
public sealed class PVPFriendInviterPanel : PopupView
{
    [Wired] public PVPPlayerInfoItem playerItem = null!;
    [Wired] public List<UnitItem> itemList = [];

    public Action? Accepted, Declined;

    public PVPFriendInviterPanel()
    {
        priority = ViewPriority.Visitor;
        isNoHideByChildPanel = true;
        cancelSound = false;
    }

    public void SetPVPUserData(PVPUserData inviter)
    {
        playerItem.SetData(inviter);
        foreach (var (place, item) in itemList.Index())
        {
            var isTaken = place < inviter.userUnitDataList.Count;
            item.Clear();
            item.Owner.SetActive(isTaken);
            if (isTaken) item.SetUnitData(inviter.userUnitDataList[place]);
        }
    }

    public void Accept() => Accepted?.Invoke();

    public void Decline() => Declined?.Invoke();
}
