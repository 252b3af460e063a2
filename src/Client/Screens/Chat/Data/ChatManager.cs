using System.Globalization;

namespace Yorunami.Client;

public static class ChatManager
{
    public static bool isNameShelded(string name) =>
        name != "" && !Cookies.GetInstance().IsNewUser() && Cookies.GetInstance().GetShieldNamesStr().Split(';').Contains(name);

    /// <param name="content">Such as "unitID:5,discID:-1".</param>
    public static int getUnitIDInSocietyNotice(string content) => NumberIn(content, 0);

    public static int getDiscIDInSocietyNotice(string content) => NumberIn(content, 1);

    /// <summary>Files a line that only this player sees.</summary>
    public static void addLocalLine(string textKey)
    {
        var data = DataManage.GetInstance();
        data.chatData.addChatInfo(new ChatItemInfo
        {
            targetMsgType = ChatType.TargetMessageType.LOCALSYSTEM,
            senderID = data.playerData?.playerId ?? -1,
            playerName = data.playerData?.name ?? "",
            content = LanguageManager.Get(textKey),
        });
    }

    private static int NumberIn(string content, int place) =>
        int.Parse(content.Split(',', StringSplitOptions.RemoveEmptyEntries)[place].Split(':')[1], CultureInfo.InvariantCulture);
}
