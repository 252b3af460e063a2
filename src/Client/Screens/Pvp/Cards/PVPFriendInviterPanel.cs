namespace Yorunami.Client;

/// <summary>The lobby's dialog for an invitation: who asks, and with which team.</summary>
public sealed class PVPFriendInviterPanel : Component
{
    [Wired] public PVPPlayerInfoItem playerItem = null!;
    [Wired] public List<UnitItem> itemList = [];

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
}
