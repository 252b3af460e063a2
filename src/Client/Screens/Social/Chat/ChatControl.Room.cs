namespace Yorunami.Client;

// The public room: its label, and the field behind it in which another number is typed.
public sealed partial class ChatControl
{
    private const string JoinFailed = "接続失敗";

    [Wired] public InputField fieldChannel = null!;
    [Wired] public Text textChannelShow = null!;
    [Wired] public SceneObject placeHolder = null!, imgPullDown = null!;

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
        Owner.RequestOf<ChatJoinRoomApi>().Request();
    }

    /// <param name="roomId">Below 0 when joining has failed.</param>
    public void joinRoomBack(int roomId)
    {
        chatDisplay.addSystemMsgTxt(roomId < 0 ? JoinFailed : LanguageManager.Get("jinruliaotianpingdao", roomId));
        ShowRoom();
    }

    public void ShowRoom() => textChannelShow.Value = Store.roomID < 0 ? JoinFailed : Store.roomID + "チャンネル";

    public void changeRoom(string text)
    {
        if (int.TryParse(text, out var room) && !IsClosed && IsConnected())
        {
            textChannelShow.Value = LanguageManager.Get("lianjiezhong");
            ChatChangeRoom(room);
        }

        fieldChannel.Text = "";
        onShowChannelText();
    }

    public void ChatChangeRoom(int room) => Owner.RequestOf<ChatChangeRoomApi>().Request(room);

    public void onHideChannelText() => ShowRoomLabel(false);

    public void onShowChannelText() => ShowRoomLabel(true);

    private void OnRoomEdited(EditEnd end) => changeRoom(end.Text);

    private void ShowRoomLabel(bool isShown)
    {
        textChannelShow.Owner.SetActive(isShown);
        imgPullDown.SetActive(isShown);
        placeHolder.SetActive(!isShown);
    }

    /// <summary>While the chat's connection mends itself, the list says so.</summary>
    private bool IsConnected()
    {
        if (!ChatManager.IsReachable) ChatManager.addLocalLine("yuliaotianfuwuqilianjieduankai");
        return ChatManager.IsReachable;
    }
}
