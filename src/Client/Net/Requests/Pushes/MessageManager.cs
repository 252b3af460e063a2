using System.Globalization;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Passes the server's pushes on to the features that they concern.</summary>
public static class MessageManager
{
    private static readonly PerHost<JsonObject?> Offline = new();
    private static readonly PerHost<Dictionary<int, MessageEntity>?> Applied = new();

    private static readonly IReadOnlyDictionary<EMessageType, string> Events = new Dictionary<EMessageType, string>
    {
        [EMessageType.PVP_BATTLE_FIND_RIVAL] = EngineEventType.PVP_BATTLE_FIND,
        [EMessageType.PVP_BATTLE_COMMAND] = EngineEventType.PVP_BATTLE_COMMAND,
        [EMessageType.PVP_BATTLE_IS_READY] = EngineEventType.PVP_BATTLE_IS_READY,
        [EMessageType.PVP_BATTLE_TURN] = EngineEventType.PVP_BATTLE_TURN,
        [EMessageType.PVP_BATTLE_FIND_FRIEND] = EngineEventType.PVP_BATTLE_FIND_FRIEND,
        [EMessageType.PVP_BATTLE_FIND_RIVAL_TEAM] = EngineEventType.PVP_BATTLE_FIND_RIVAL_TEAM,
        [EMessageType.PVP_BATTLE_DISSOLUTION_TEAM] = EngineEventType.PVP_BATTLE_DISSOLUTION_TEAM,
        [EMessageType.PVP_BATTLE_ESCAPE] = EngineEventType.PVP_BATTLE_ESCAPE,
        [EMessageType.PVP_INVITATION_TEAM_MEMBER_COMPLETE] = EngineEventType.PVP_INVITER_TEAM_MEMBER_COMPLETE,
        [EMessageType.PVP_CANCEL_INVITATION_EVENT] = EngineEventType.PVP_CANCEL_INVITER_EVENT,
    };

    public static ref JsonObject? OfflineString => ref Offline.Value;
    public static Dictionary<int, MessageEntity>? applyTerm => Applied.Value;

    public static void MessageDealer(string receiveMessage, EMessageDealer eMessageDealer)
    {
        var push = JsonNode.Parse(receiveMessage) as JsonObject ?? throw new FormatException("A push is no object");

        // The number of the connection comes before the type that the server has sent: 100 and 7 make 1007.
        var type = (EMessageType)int.Parse($"{(int)eMessageDealer}{push.Text("type")}", CultureInfo.InvariantCulture);

        // The log gets only the type, because the text may contain a private message or a player's data.
        Log.Warning("推送消息:" + type);
        var entity = ReadEntity(type, push);
        entity.RedisKey = push["redisKey"]?.AsText();
        entity.SenderID = push.Int("senderId", 0);
        entity.SenderName = push["senderName"]?.AsText();
        entity.onlyIdKey = push["onlyIdKey"]?.AsText();
        SendEvent(type, entity, push);
    }

    /// <param name="serverInit">The whole push, as the server has sent it.</param>
    public static void SendEvent(EMessageType type, MessageEntity messageEntity, JsonObject serverInit)
    {
        switch (type)
        {
            case EMessageType.MESSAGE_LOGINED_ON_OTHER_MOBILE:
                // A push without a text says that the account has moved to another profile.
                if (messageEntity.ReceiveMessage is null) GameInitialization.End("gaishebeishangdezhanghaoyiyinji", quitApp);
                else LoginAPI.EndGame();
                break;
            case EMessageType.MESSAGE_SERVER_MAINTENANCE:
                AnnounceMaintenance(serverInit);
                break;
            case EMessageType.MESSAGE or EMessageType.NOTIFICATION or EMessageType.MESSAGE_ARTIST_LOGINED
                or EMessageType.GUILD_MESSAGE:
                ReceiveChatLine(type, messageEntity, serverInit);
                break;
            case EMessageType.GUILD_NOTICE:
                FileChatLine(messageEntity, line => line.setGuildNotice(serverInit));
                break;
            case EMessageType.RAIDENENT_HELP or EMessageType.RAIDENENT_KILLBOSS:
                RaidEventManager.GetInstance().DecodeMesseage(serverInit);
                break;
            case EMessageType.BUSINESS_RECEIVE_INVITATION:
                // A push without a text says that the sender's invitation has ended.
                if (messageEntity.ReceiveMessage is not null)
                    LocalNotificationManager.Instance.TellOfInvitation(messageEntity.SenderName ?? "");
                EngineEventManager.Post(EngineEventType.PVP_ENTER_INVITER_EVENT, messageEntity);
                break;
            case EMessageType.GUILD_JOINOK:
                if (JsonNode.Parse(serverInit.Text("content", "null")) is JsonObject guild)
                    DataManage.GetInstance().OnJoinGuild(guild);
                break;
            case EMessageType.BUSINESS_UPDATE:
                UpdateInfoManager.GetInstance().ReadData(serverInit["content"]?.AsObject());
                break;
            case EMessageType.GUILD_EXIT:
                DataManage.GetInstance().ExitGuild();
                break;
            default:
                var eventType = Events.GetValueOrDefault(type)
                    ?? throw new ArgumentException("do not have this kind of type:" + type);
                EngineEventManager.Post(eventType, messageEntity);
                break;
        }
    }

    /// <summary>Passes the messages on that the server has stored while the player was away.</summary>
    public static void OfflineMessageSender(JsonObject serverData)
    {
        MessageClear();
        MessageRebuild();
        foreach (var message in serverData.Array("messages")?.OfType<JsonObject>() ?? [])
        {
            var entity = ReadEntity(Enum.Parse<EMessageType>(message.Text("msgType", "0")), message);
            entity.SenderName = message["publisherName"]?.AsText();
            SendEvent(entity.MessageType, entity, message);
        }
    }

    public static void MessageClear()
    {
        Applied.Value = null;
        OfflineString = null;
    }

    public static void MessageRebuild() => Applied.Value ??= [];

    /// <summary>
    /// Ends the game after its account has moved to another profile. The next start of this profile registers a new player, and
    /// downloads all files again.
    /// </summary>
    public static void quitApp()
    {
        ConnectService.CloseAll();
        Cookies.GetInstance().DeletePlayer();
        ResFileVersionInfoManage.DeleteFileVersionInfo();
        Device.Quit();
    }

    public static void resetApp() => GameInitialization.Restart();

    private static MessageEntity ReadEntity(EMessageType type, JsonObject message) => new()
    {
        MessageType = type,
        SendTime = message.Long("createdTime", 0),
        ReceiveMessage = message["content"]?.AsText(), // If the content is an object, this is its JSON.
        ReceiverID = message.Int("applyPlayerId", 0),
    };

    private static void AnnounceMaintenance(JsonObject push)
    {
        if (push["content"]?.AsObject()["content"] is { } notice)
        {
            MessageBoxManage.GetInstance().showSrollText(notice.AsText());
            LocalNotificationManager.Instance.TellNews(notice.AsText());
        }

        EngineEventManager.Post(EngineEventType.SERVER_CLOSE, push);
    }

    private static void ReceiveChatLine(EMessageType type, MessageEntity entity, JsonObject push)
    {
        // With "unsaid", the server returns a line of the player that it has refused. The push's own text says why, and appears
        // in the chat as a line of the system.
        if (push.Object("unsaid") is { } refused)
        {
            ReturnAsDraft(new ChatItemInfo(refused));
            FileChatLine(entity, line => line.setInfo(push));
        }
        else if (type == EMessageType.GUILD_MESSAGE)
        {
            FileChatLine(entity, line => line.setGuildInfo(push));
        }
        else
        {
            FileChatLine(entity, line => line.setInfo(push));
        }
    }

    private static void ReturnAsDraft(ChatItemInfo refused) =>
        DataManage.GetInstance().chatData.ReturnUnsent(ChatPlace.Of(refused), refused.content);

    private static void FileChatLine(MessageEntity entity, Action<ChatItemInfo> decode)
    {
        var line = new ChatItemInfo();
        decode(line);
        var chat = DataManage.GetInstance().chatData;
        chat.addChatInfo(line);
        chat.curChatInfo = line;
        EngineEventManager.Post(EngineEventType.CHAT_GET_NEW_MESSAGE, entity);
    }
}
