using System.Text.Json.Nodes;

namespace Yorunami.TestHost;

public sealed partial class Journey
{
    /// <summary>Friends that only the client knows, one for each master unit. Friend n is player 900 + n.</summary>
    public void ImagineFriends(params int[] mainUnits)
    {
        string[] names = ["ソラ", "るりるり", "たけぞう62", "ミケ", "はと時計", "ながいながいおなまえ"];
        var friends = mainUnits.Select((unit, n) => (JsonNode)string.Join(
            '^', "", "", "", "", 900 + n, names[n % names.Length], "", 1, 1, 1, "", 52 - n, n % 2 == 0 ? 70 : 80,
            "", 0, "", 0, 0, 1, $"{9000 + n}~{900 + n}~0~{50 - n}~{unit}~0~0"));
        FriendManager.Instance.friendInfoList_myFriend = DataManage.GetInstance().friendList =
            FriendInfo.DecodeList([.. friends]);
    }
}
