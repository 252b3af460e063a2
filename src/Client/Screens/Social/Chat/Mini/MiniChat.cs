using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>
/// A small line on many screens that shows each new message for some seconds. A tap opens the chat window. The mini chat also
/// joins the public room.
/// </summary>
public sealed class MiniChat : Component
{
    private const float FlipSeconds = 0.3f, ShownSeconds = 3;

    [Wired] public Transform ChangeTextCont = null!, imageMask = null!;
    [Wired] public Button ChatBtn = null!;

    /// <summary>The name of the message's channel. Only some templates have room for it.</summary>
    public Text? ChatTxt00;

    /// <summary>The background of the mini chat. It is hidden in places that have a background themselves.</summary>
    public SceneObject? strip;

    public SceneObject? shownWithoutMessage;

    // The line flips up and down. At the start angles it is turned with its edge to the player, and so it can't be seen.
    private readonly Vector3 startAngles = new(90, 0, 0), endAngles = Vector3.Zero;
    private readonly EventListeners listeners = new();
    private Tween? myTween;

    /// <summary>The line that was shown last, or null once it has been removed.</summary>
    public ImageLable? lable { get; private set; }

    private static ChatData Store => DataManage.GetInstance().chatData;

    public static MiniChat CreateIn(SceneObject place, MiniChat? replaced = null)
    {
        if (replaced != null) replaced.Owner.DestroyNow();
        var made = ResoucesManage.LoadPrefab<MiniChat>(PrefabPaths.CHAT_MINI_PATH, place)!;
        made.Fill(place);
        return made;
    }

    /// <summary>Asks the server for a public room, even if the player is in one already.</summary>
    public static void joinChatRoom()
    {
        if (ChatManager.IsReachable) RequestRoom(room: null);
    }

    /// <summary>
    /// Joins the same room again when the game has reconnected. When only the chat has done so, <see cref="joinRoom"/> is called
    /// instead.
    /// </summary>
    public static void RestartChatRoom()
    {
        // The rooms are numbered from 1. A number below 0 means that the player was in no room. The number 0 doesn't occur.
        if (Store.roomID > 0) RequestRoom(Store.roomID);
    }

    public static void onJoinRoomComplete()
    {
        if (DataManage.GetInstance().playerData is not { } player || !player.IsOfficial) return;
        SceneConstant.networkController.Ask<ChatOfficialLoginApi>(
            request => request.Request(LanguageManager.Get("guanfangyonghushangxianliao", player.name)));
    }

    /// <summary>Joins a public room, unless the player is in one already.</summary>
    public static void joinRoom()
    {
        if (Store.roomID >= 0) return;

        // While roomID is RoomToRejoin, OnFrame calls this method in every frame. NoRoom ends that, so that the server is asked
        // only once. The server may choose another room than before.
        Store.roomID = ChatData.NoRoom;
        joinChatRoom();
    }

    public static void OpenChatUIEvent()
    {
        ChatControl.OpenWindow();
        UiSound.Tap();
    }

    public void addEvents()
    {
        listeners.Add(EngineEventType.CHAT_CLICK_HYPERLINK_TEXT, OnClickHyperlinkTextEvent);
        listeners.Add(EngineEventType.CHAT_GET_NEW_MESSAGE, addChatItemFromServer);
    }

    public void removeEvent() => listeners.RemoveAll();

    /// <summary>Does nothing. When a screen closes, the mini chat stays for the next one.</summary>
    public void Close() { }

    public void MoveTo(SceneObject place)
    {
        if (Owner.Parent == place) return;
        TakeLineAway();
        Owner.SetParent(place);
        Fill(place);
    }

    public void addChatItemFromServer(EngineEvent? e = null)
    {
        if (Store.curChatInfo is not { } message || !IsRunning || ChatManager.isChatPanelOpened) return;
        if (!ChatManager.isNameShelded(message.playerName)) addText(message);
    }

    /// <summary>Shows the newest message and then forgets it, so that no other view shows this message as well.</summary>
    public void checkIsNewMsgAdded()
    {
        if (ChatManager.isChatPanelOpened) return;
        addChatItemFromServer();
        Store.curChatInfo = null;
    }

    public void addText(ChatItemInfo message)
    {
        TakeLineAway();
        ShowLine(true);
        ChatTxt00?.Value = $"[{ChannelNameOf(message.targetMsgType)}]";
        lable = ImageLable.Show(Shortened(message), ChangeTextCont, isMiniChat: true);
        Flip(startAngles, endAngles).OnComplete(OnShowMessage);
    }

    /// <summary>Called when a message has appeared. Hides it again after some seconds.</summary>
    public void OnShowMessage() =>
        Flip(endAngles, startAngles).Delayed(ShownSeconds).OnComplete(() => ShowLine(false));

    /// <summary>Asks the server to move the player to the room in which they already are.</summary>
    public void ChatChangeRoom() => this.Ask<ChatChangeRoomApi>(request => request.Request(Store.roomID));

    protected override void OnCreated()
    {
        ChatBtn.Clicked.Add(OpenChatUIEvent);
        addEvents();
        joinRoom();
    }

    protected override void OnFrame()
    {
        if (Store.roomID == ChatData.RoomToRejoin) joinRoom();
    }

    protected override void OnDisabled()
    {
        if (!IsGone) TakeLineAway();
    }

    protected override void OnDestroyed() => removeEvent();

    // room: The number of the room, or null to let the server choose one.
    private static void RequestRoom(int? room) =>
        SceneConstant.networkController.Ask<ChatJoinRoomApi>(request => request.Request(room)).Then(onJoinRoomComplete);

    private static ChatItemInfo Shortened(ChatItemInfo message)
    {
        var copy = new ChatItemInfo().clone(message);

        // The line also holds the sender's name and a colon.
        var longest = Math.Max(ImageLable.MINI_CHAT_LENGTH - copy.playerName.Length - 1, 0);
        if (copy.content.Length > longest) copy.content = copy.content[..longest] + ImageLable.Ellipsis;
        return copy;
    }

    private static string ChannelNameOf(TargetMessageType kind) => kind switch
    {
        TargetMessageType.SOCIETY or TargetMessageType.SOCIETY_NOTICE => LanguageManager.Get("gonghui"),
        TargetMessageType.PRIVATE => LanguageManager.Get("siliao"),
        TargetMessageType.ALL or TargetMessageType.NOTICE => LanguageManager.Get("quanti"),
        _ => LanguageManager.Get("guanfang"),
    };

    private void OnClickHyperlinkTextEvent(EngineEvent e) => Log.Warning("link clicked", e.eventParams);

    private Tween Flip(Vector3 from, Vector3 to)
    {
        imageMask.LocalAngles = from;
        myTween = imageMask.TweenRotation(to, FlipSeconds).Unscaled();
        return myTween;
    }

    private void TakeLineAway()
    {
        myTween?.Kill();
        lable?.Owner.Destroy();
        lable = null;
        ShowLine(false);
    }

    private void ShowLine(bool isShown)
    {
        imageMask.Owner.SetActive(isShown);
        shownWithoutMessage?.SetActive(!isShown);
    }

    private void Fill(SceneObject place)
    {
        Transform.FillParent();
        strip?.SetActive(place.Get<Image>() == null);
    }
}
