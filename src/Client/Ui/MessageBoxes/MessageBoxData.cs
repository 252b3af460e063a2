namespace Yorunami.Client;

/// <summary>A request for a message box. Fill it and <see cref="Show"/> it; it waits for its turn.</summary>
public sealed class MessageBoxData
{
    private const string LostLine = "wangluocuowu";

    /// <summary>It takes the place of a busy box.</summary>
    public bool isError;

    public MessageBoxType type = MessageBoxType.Ordinary;

    /// <summary>Without them it only tells that something is under way, and whoever asked for it ends it.</summary>
    public bool HasButtons => type is not (MessageBoxType.Unknown or MessageBoxType.PureText);

    public MessageBoxStyle style;
    public string title = LanguageManager.Get("queren");
    public string msg = "";
    public string spriteAtlasName = "", spriteName = "";

    /// <summary>Goes before the atlas and sprite names.</summary>
    public Sprite? specialIcon;

    public string specialStr = "";
    public string enterLabel = LanguageManager.Get("queren"), cancelLabel = LanguageManager.Get("quxiao");
    public bool isLockUI = true;
    public bool isInputBox;
    public bool isShowCommonBg;
    public Action? enterCallBack;

    /// <summary>Also what the back key runs, on a box with one button too.</summary>
    public Action? cancelCallBack;

    public Action<object, MessageBoxEvent>? inputCallBack;
    public ItemInfo? item;

    /// <summary>The box lies above everything, the loading screen included.</summary>
    public bool isService;

    /// <summary>The deed can't be undone: its button has the danger style, and Enter doesn't press it.</summary>
    public bool isDanger;

    /// <summary>Its answer costs something, or can't be undone.</summary>
    public bool IsGrave => isDanger || changes.Any(change => change.After < change.Before);

    /// <summary>Yes ends or takes away what can be had again. Enter may say so, but not in haste.</summary>
    public bool needsReading;

    /// <summary>
    /// It ends the game, and has come uninvited: a hand that reaches it may have been on its way to something else. So nobody can
    /// answer before it can have been read.
    /// </summary>
    public bool isLastWord;

    /// <summary>The message stays out of the log.</summary>
    public bool isPrivate;

    /// <summary>The first line of the message stands larger above the rest.</summary>
    public bool hasHeadline;

    /// <summary>One or two numbers before and after the deed, in a strip below the message.</summary>
    public IReadOnlyList<Change> changes = [];

    /// <summary>True once the question has become pointless. Then the box goes by itself, unanswered.</summary>
    public Func<bool> isMoot = static () => false;

    /// <summary>Moves the box to the right, for a screen that shows something beside it. That stays undimmed.</summary>
    public float shiftX;

    /// <summary>Makes a part of the caller's own under the given parent. It stands below the message.</summary>
    public Func<SceneObject, SceneObject?>? inset;

    /// <summary>The box has gone, and its callback has run.</summary>
    public Completion Ended { get; private set; } = new();

    // The queue must be listening before the first request is posted.
    public MessageBoxData() => MessageBoxManage.GetInstance();

    /// <summary>A one-button warning whose action is the only way on, so the back key runs it too.</summary>
    public static MessageBoxData Unavoidable(string msg, Action action) => new()
    {
        type = MessageBoxType.SingleButton,
        title = LanguageManager.Get("zhuyi"),
        msg = msg,
        enterLabel = "OK",
        enterCallBack = action,
        cancelCallBack = action,
    };

    /// <summary>The box for a connection or a download that failed, perhaps since the disk takes no more.</summary>
    /// <param name="reason">The key of its text, where it is known already.</param>
    public static MessageBoxData NetworkError(Action action, string? reason = null)
    {
        reason ??= StorageTrouble.Find() ?? LostLine;
        var data = Unavoidable(LanguageManager.Get(reason), action);
        data.isError = data.isService = data.hasHeadline = true;
        if (reason == LostLine)
            (data.style, data.specialIcon) = (MessageBoxStyle.Special, Resources.Find<Sprite>("start/broken-line"));
        return data;
    }

    /// <returns><see cref="Ended"/>, for a routine that waits for the answer.</returns>
    public ICompletion Show()
    {
        (Ended, enterCallBack) = (new Completion(), Purpose.Bind(enterCallBack));
        EngineEventManager.Post(EngineEventType.SHOW_MESSAGE_BOX, this);
        return Ended;
    }

    /// <summary>Takes it back without an answer, whether the box is up or still waits.</summary>
    public void Close()
    {
        if (!MessageBoxManage.IsNUll) MessageBoxManage.GetInstance().TakeBack(this);
    }
}
