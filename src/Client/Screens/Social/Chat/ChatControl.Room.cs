using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// The public room: its label, which opens the list of all rooms.
public sealed partial class ChatControl
{
    private const string JoinFailed = "接続失敗", RoomChoice = "Kit/DropdownChoice";

    [Wired] public UIDropdown rooms = null!;
    [Wired] public Text textChannelShow = null!;

    public void joinRoom()
    {
        ShowRoom();
        if (DataManage.Player.isTutorial) EngineLog.Info("chat isTutorial!!!");
        else if (Store.roomID < 0 && ChatManager.IsReachable) joinChatRoom();
        else joinRoomBack(Store.roomID);
    }

    public void joinChatRoom()
    {
        Store.roomID = ChatData.NoRoom;
        textChannelShow.Value = LanguageManager.Get("lianjiezhong");
        this.Ask<ChatJoinRoomApi>(request => request.Request());
    }

    /// <param name="roomId">Below 0 when joining has failed.</param>
    public void joinRoomBack(int roomId)
    {
        // A line that mends itself joins again, on whatever tab the player is by then.
        if (curChannelType == ChannelType.ALL)
            chatDisplay.addSystemMsgTxt(roomId < 0 ? JoinFailed : LanguageManager.Get("jinruliaotianpingdao", roomId));
        ShowRoom();
    }

    public void ShowRoom() => textChannelShow.Value = Store.roomID < 0 ? JoinFailed : NameOf(Store.roomID);

    public void changeRoom(int room)
    {
        if (IsClosed || !IsConnected())
        {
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
            (choice.index, choice.text) = (room, NameOf(room));
            rooms.childBtnList.Add(choice);
        }
    }

    /// <summary>While the chat's connection mends itself, the list says so.</summary>
    private bool IsConnected()
    {
        if (!ChatManager.IsReachable) ChatManager.addLocalLine("yuliaotianfuwuqilianjieduankai");
        return ChatManager.IsReachable;
    }
}
