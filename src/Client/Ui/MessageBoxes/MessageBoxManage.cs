namespace Yorunami.Client;

/// <summary>Shows message boxes one after the other, in the order in which they were asked for.</summary>
public sealed partial class MessageBoxManage : AbsSingleBase<MessageBoxManage>
{
    // The box that is shown now, and behind it the boxes that wait.
    private readonly List<MessageBoxData> DataArr = [];
    private MessageBox? msgBox;
    private bool isEnabled = true;

    public MessageBoxManage()
    {
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.SHOW_MESSAGE_BOX, OnShowRequested);
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.HIDE_MESSAGE_BOX, OnHideRequested);
    }

    /// <summary>What the present box shows, or null if no box is open.</summary>
    public MessageBoxData? showData { get; private set; }

    /// <summary>Whether a box with one button was asked for. This becomes false when no box is open or waits any more.</summary>
    public bool isPopupShowed { get; private set; }

    // A destroyed object equals null, but "?." and "is not" would still take it for one that exists.
    public MessageBox? Box => msgBox == null ? null : msgBox;

    public static bool IsIdle => IsNUll || GetInstance().DataArr.Count == 0;

    /// <summary>Whether the present box has no buttons, since the game waits for something, such as a purchase.</summary>
    public static bool IsBusy => !IsNUll && GetInstance().showData is { HasButtons: false };

    // Whether the loading screen covers all views, or the next scene is about to replace them. The player couldn't answer a box
    // among the views then.
    private static bool AreViewsCovered =>
        SceneConstant.changeSceneLoading is { IsUp: true } || SceneConstant.sceneController is { IsBetweenScenes: true };

    /// <param name="enter">Called when the player closes the box.</param>
    public static void ShowOneBtnPopup(
        string text,
        Action? enter = null,
        string? enterLabel = null,
        Func<SceneObject, SceneObject?>? inset = null,
        bool isLastWord = false)
    {
        var data = new MessageBoxData { type = MessageBoxType.SingleButton, inset = inset, isLastWord = isLastWord };
        ShowPopup(data, text, enter, enterLabel);
    }

    public static void Tell(string key) => ShowOneBtnPopup(LanguageManager.Get(key));

    public static void ShowOneBtnGoodsPopup(string text, ItemInfo item, Action? enter = null, string? enterLabel = null) =>
        ShowPopup(new MessageBoxData { type = MessageBoxType.itemSingleButton, item = item }, text, enter, enterLabel);

    public static void ShowTwoButtonPopup(
        string text,
        Action? enter,
        string? enterLabel = null,
        string? cancelLabel = null,
        Action? cancel = null,
        Func<SceneObject, SceneObject?>? inset = null,
        bool needsReading = false)
    {
        var data = new MessageBoxData
        {
            enterCallBack = enter,
            cancelCallBack = cancel,
            inset = inset,
            needsReading = needsReading,
        };
        Ask(data, text, enterLabel, cancelLabel);
    }

    public static void ShowInputePopup(
        string text, Action<object, MessageBoxEvent> input, string? enterLabel = null, string? cancelLabel = null) =>
        Ask(new MessageBoxData { isInputBox = true, inputCallBack = input }, text, enterLabel, cancelLabel);

    /// <summary>
    /// Called when a box was removed together with all views. A box without buttons isn't opened again: whoever would have
    /// closed it was removed, too.
    /// </summary>
    public static void ReopenIfUnanswered(MessageBox box)
    {
        if (IsNUll) return;

        var queue = GetInstance();
        if (queue.showData is not { } shown || !ReferenceEquals(queue.msgBox, box)) return;

        queue.msgBox = null;
        queue.showData = null;
        if (shown.HasButtons) queue.ShowFirst();
        else queue.CompleteFirst();
    }

    /// <summary>Allows message boxes to open, or lets all new boxes wait.</summary>
    public void SetEnabled(bool enabled)
    {
        isEnabled = enabled;
        ShowFirst();
    }

    internal void Withdraw(MessageBoxData request)
    {
        if (request == showData) EngineEventManager.Post(EngineEventType.HIDE_MESSAGE_BOX);
        else if (DataArr.Remove(request)) request.Ended.Complete();
    }

    /// <summary>
    /// Removes all boxes of a game that has ended, without completing their <see cref="MessageBoxData.Ended"/>. New boxes can be
    /// shown afterwards.
    /// </summary>
    public void Dispose()
    {
        DataArr.Clear();
        CloseBox();
    }

    public override void Destroy()
    {
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.SHOW_MESSAGE_BOX, OnShowRequested);
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.HIDE_MESSAGE_BOX, OnHideRequested);
        base.Destroy();
    }

    private static void ShowPopup(MessageBoxData data, string text, Action? enter, string? enterLabel)
    {
        data.msg = text;
        data.enterCallBack = enter;
        data.cancelCallBack = enter;
        data.enterLabel = string.IsNullOrEmpty(enterLabel) ? "OK" : enterLabel;
        data.Show();
        GetInstance().isPopupShowed = true;
    }

    private static void Ask(MessageBoxData data, string text, string? enterLabel, string? cancelLabel)
    {
        data.msg = text;
        data.enterLabel = string.IsNullOrEmpty(enterLabel) ? LanguageManager.Get("shi") : enterLabel;
        data.cancelLabel = string.IsNullOrEmpty(cancelLabel) ? LanguageManager.Get("bushi") : cancelLabel;
        data.Show();
    }

    private void OnShowRequested(EngineEvent e)
    {
        if (e.eventParams is not MessageBoxData data) return;
        DataArr.Add(data);

        var onlySaysBusy = showData?.type == MessageBoxType.Unknown;
        if (data.isError && onlySaysBusy)
        {
            FinishShown();
        }
        else if (isEnabled)
        {
            ShowFirst();

            // The sound comes at once, even if the box has to wait for another one.
            SoundControll.GetInstance().CreateSound(SoundUtilName.DIALOG);
        }
    }

    private void OnHideRequested(EngineEvent e) => FinishShown();

    private void FinishShown()
    {
        CloseBox();
        CompleteFirst();
    }

    private void CloseBox()
    {
        Box?.Close();
        msgBox = null;
        showData = null;
    }

    private void CompleteFirst()
    {
        var finished = DataArr.FirstOrDefault();
        if (finished is not null) DataArr.Remove(finished);
        ShowFirst();
        finished?.Ended.Complete();
    }

    private void ShowFirst()
    {
        if (DataArr.Count == 0)
        {
            isPopupShowed = false;
            return;
        }

        if (!isEnabled || showData != null) return;

        var first = DataArr[0];
        showData = first;
        var parent = first.isService || AreViewsCovered ? SceneConstant.systemDlgCont : SceneConstant.UIContainer;

        // All boxes share one object. If it is still open, limitFIFO closes it, so that it can show this box.
        msgBox = InstantiateController.GetInstance()
            .InstantiateStackView<MessageBox>(PrefabPaths.MESSAGEBOX_PATH, parent: parent, limitFIFO: true);
        msgBox?.SetData(first);
        msgBox?.Open();

        // The wait panel would keep touches from the box.
        if (SceneConstant.waitPanle != null) SceneConstant.waitPanle.StandBehind(msgBox);
    }
}
