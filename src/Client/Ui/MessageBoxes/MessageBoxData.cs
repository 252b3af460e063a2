namespace Yorunami.Client;

/// <summary>
/// What a message box shall show, and what its buttons do. After <see cref="Show"/> the box opens as soon as no other is open.
/// </summary>
public sealed class MessageBoxData
{
    private const string ConnectionLostKey = "wangluocuowu";

    /// <summary>
    /// Whether the box tells of an error. An error replaces an open box that only says that the game is busy, but waits for any
    /// other box.
    /// </summary>
    public bool isError;

    public MessageBoxType type = MessageBoxType.Ordinary;

    /// <summary>A box without buttons only says that the game is busy. Whoever has opened it closes it.</summary>
    public bool HasButtons => type is not (MessageBoxType.Unknown or MessageBoxType.PureText);

    public MessageBoxStyle style;
    public string title = LanguageManager.Get("queren");
    public string msg = "";
    public string spriteAtlasName = "", spriteName = "";

    /// <summary>The icon, or null if <see cref="spriteAtlasName"/> and <see cref="spriteName"/> name the icon.</summary>
    public Sprite? specialIcon;

    /// <summary>The text beside the icon, such as a price or how much the player has.</summary>
    public string specialStr = "";

    public string enterLabel = LanguageManager.Get("queren"), cancelLabel = LanguageManager.Get("quxiao");

    /// <summary>Whether the screen behind the box is darkened, and gets no touches.</summary>
    public bool isLockUI = true;

    public bool isInputBox;

    /// <summary>
    /// Whether a picture covers the screen behind the box. This is for boxes before the first screen, and after the game's end.
    /// </summary>
    public bool isShowCommonBg;

    public Action? enterCallBack;

    /// <summary>Called when the player says no or presses Esc, even if the box has only one button.</summary>
    public Action? cancelCallBack;

    /// <summary>Called when the player says yes, with the object of the box and the text that the player has typed.</summary>
    public Action<object, MessageBoxEvent>? inputCallBack;

    public ItemInfo? item;

    /// <summary>Whether the box lies above everything else, even the loading screen.</summary>
    public bool isService;

    /// <summary>
    /// Whether a yes does something that can't be undone. Then the button for yes looks dangerous, and the Enter key doesn't
    /// press it.
    /// </summary>
    public bool isDanger;

    public bool asksToGiveUpFight;

    public bool IsGrave => isDanger || changes.Any(change => change.After < change.Before);

    /// <summary>
    /// Whether a yes ends or removes something that the player can get back. Then the button for yes looks as usual, but works
    /// only after the player has had time to read the box.
    /// </summary>
    public bool needsReading;

    /// <summary>
    /// Whether the box ends the game, and has come by itself. The player may have been about to click something else. So the
    /// box's button is disabled until the player has had time to read the box.
    /// </summary>
    public bool isLastWord;

    /// <summary>Whether the message must not be written to the log.</summary>
    public bool isPrivate;

    /// <summary>Whether the first line of the message is a headline.</summary>
    public bool hasHeadline;

    /// <summary>One or two amounts that a yes would change. They are shown below the message.</summary>
    public IReadOnlyList<Change> changes = [];

    /// <summary>Returns whether the question has become pointless. Then the box closes by itself, without an answer.</summary>
    public Func<bool> isMoot = static () => false;

    /// <summary>How far the box is moved to the right, for a screen that shows something beside it.</summary>
    public float shiftX;

    /// <summary>
    /// Creates an additional object below the message, with the given object as its parent. It returns null if it adds nothing.
    /// </summary>
    public Func<SceneObject, SceneObject?>? inset;

    /// <summary>Completed when the box has been closed and its callback has run.</summary>
    public Completion Ended { get; private set; } = new();

    // This creates the manager if there is none yet. The manager has to listen before the first box is asked for.
    public MessageBoxData() => MessageBoxManage.GetInstance();

    /// <summary>A warning with one button. Its action runs however the player closes the box.</summary>
    public static MessageBoxData Unavoidable(string msg, Action action) => new()
    {
        type = MessageBoxType.SingleButton,
        title = LanguageManager.Get("zhuyi"),
        msg = msg,
        enterLabel = "OK",
        enterCallBack = action,
        cancelCallBack = action,
    };

    /// <summary>A warning that a connection or a download has failed.</summary>
    /// <param name="reason">
    /// The language key of the reason. If this is null, the method finds out whether the game's files can be written. If they
    /// can't, the box says why, for example that the disk is full. If they can, it says that the connection was lost.
    /// </param>
    public static MessageBoxData NetworkError(Action action, string? reason = null)
    {
        reason ??= StorageTrouble.Find() ?? ConnectionLostKey;
        var data = Unavoidable(LanguageManager.Get(reason), action);
        data.isError = true;
        data.isService = true;
        data.hasHeadline = true;
        if (reason == ConnectionLostKey)
        {
            data.style = MessageBoxStyle.Special;
            data.specialIcon = Resources.Find<Sprite>("start/broken-line");
        }

        return data;
    }

    public ICompletion Show()
    {
        Ended = new Completion();

        // The box may offer to sell what the player needs for a fight. If the fight becomes impossible meanwhile, a yes mustn't
        // sell anything.
        enterCallBack = Purpose.Bind(enterCallBack);
        EngineEventManager.Post(EngineEventType.SHOW_MESSAGE_BOX, this);
        return Ended;
    }

    /// <summary>Closes the box without an answer. If it still waits, it will never open.</summary>
    public void Close()
    {
        if (!MessageBoxManage.IsNUll) MessageBoxManage.GetInstance().Withdraw(this);
    }
}
