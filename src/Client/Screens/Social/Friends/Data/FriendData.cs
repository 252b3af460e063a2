namespace Yorunami.Client;

/// <summary>The five lists of players that the friend screen shows. A list is always replaced as a whole.</summary>
public sealed class FriendData
{
    public List<FriendInfo> friendInfoList_myFriend { get; set; } = [];
    public List<FriendInfo> friendInfoList_Searched { get; set; } = [];
    public List<FriendInfo> friendInfoList_Recommend { get; set; } = [];
    public List<FriendInfo> friendInfoList_MyApply { get; set; } = [];
    public List<FriendInfo> friendInfoList_ReceivedApply { get; set; } = [];
}
