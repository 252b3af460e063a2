using System.Globalization;

namespace Yorunami.Client;

public static class ChatManager
{
    /// <summary>From these on, a unit or a disc that the player gets is announced.</summary>
    public const int UNIT_SHOW_STAR_LEVEL = 5, DISC_SHOW_RARITY = 5;

    /// <summary>Announces a unit or a disc, by master id; the other id is -1.</summary>
    public static void sendSystemMessage(int unitId, int discId, string content) =>
        EngineLog.Info($"No chat room hears of unit {unitId}, disc {discId} {content}");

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
