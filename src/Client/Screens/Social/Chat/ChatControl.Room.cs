using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

public sealed partial class ChatControl
{
    private const string JoinFailed = "接続失敗", RoomChoice = "Kit/DropdownChoice";

    [Wired] public UIDropdown rooms = null!;
    [Wired] public Text textChannelShow = null!;

    /// <summary>
    /// Joins a public room, unless the player is in one or the chat can't be reached. In both cases a line says so.
    /// </summary>
    public void joinRoom()
    {
        if (DataManage.Player.isTutorial)
        {
            EngineLog.Info("chat isTutorial!!!");
            ShowRoom();
            return;
        }

        if (Store.roomID < 0 && ChatManager.IsReachable) joinChatRoom();
        else joinRoomBack(Store.roomID);
    }

    /// <summary>Asks the server for a place in a public room, and shows meanwhile that the chat is connecting.</summary>
    public void joinChatRoom()
    {
        // After a lost connection, roomID is RoomToRejoin. If it stayed so, the mini chat would ask for a place too.
        Store.roomID = ChatData.NoRoom;
        textChannelShow.Value = LanguageManager.Get("lianjiezhong");
        this.Ask<ChatJoinRoomApi>(request => request.Request());
    }

    /// <summary>Shows which room has been joined or, if the number is below 0, that joining has failed.</summary>
    public void joinRoomBack(int roomId)
    {
        // After a lost connection the room is joined again by itself. The player may be on another tab then.
        if (curChannelType == ChannelType.ALL)
            chatDisplay.addSystemMsgTxt(roomId < 0 ? JoinFailed : LanguageManager.Get("jinruliaotianpingdao", roomId));
        ShowRoom();
    }

    public void ShowRoom() => textChannelShow.Value = Store.roomID < 0 ? JoinFailed : NameOf(Store.roomID);

    public void changeRoom(int room)
    {
        if (IsClosed || !RequireConnection())
        {
            // The tap has already written the chosen room on the label. This writes the present one there again.
            ShowRoom();
            return;
        }

        textChannelShow.Value = LanguageManager.Get("lianjiezhong");
        ChatChangeRoom(room);
    }

    public void ChatChangeRoom(int room) => this.Ask<ChatChangeRoomApi>(request => request.Request(room));

    private static string NameOf(int room) => room + "チャンネル";

    private void ListRooms()
    {
        for (var room = 1; room <= ChatLimits.Rooms; room++)
        {
            var choice = ResoucesManage.LoadPrefab<UIDropdownListButton>(RoomChoice, rooms.childListCont)!;
            choice.index = room;
            choice.text = NameOf(room);
            rooms.childBtnList.Add(choice);
        }
    }

    private bool RequireConnection()
    {
        if (!ChatManager.IsReachable) ChatManager.addLocalLine("yuliaotianfuwuqilianjieduankai");
        return ChatManager.IsReachable;
    }
}
