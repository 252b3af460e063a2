namespace Yorunami.Client;

/// <summary>An invitation, in front of whatever the player is at: who asks, and with which team.</summary>
public sealed class PVPFriendInviterPanel : PopupView
{
    [Wired] public PVPPlayerInfoItem playerItem = null!;
    [Wired] public List<UnitItem> itemList = [];

    public Action? Accepted, Declined;

    public PVPFriendInviterPanel() => (priority, isNoHideByChildPanel, cancelSound) = (ViewPriority.Visitor, true, false);

    public void SetPVPUserData(PVPUserData inviter)
    {
        playerItem.SetData(inviter);
        foreach (var (place, item) in itemList.Index())
        {
            item.Clear();
            item.Owner.SetActive(place < inviter.userUnitDataList.Count);
            if (item.Owner.ActiveSelf) item.SetUnitData(inviter.userUnitDataList[place]);
        }
    }

    public void Accept() => Accepted?.Invoke();

    public void Decline() => Declined?.Invoke();
}
