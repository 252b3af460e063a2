namespace Yorunami.Client;

/// <summary>The queue of message boxes: first in, first out, one at a time.</summary>
public sealed partial class MessageBoxManage : AbsSingleBase<MessageBoxManage>
{
    private readonly List<MessageBoxData> DataArr = [];
    private MessageBox? msgBox;
    private bool isEnabled = true;

    public MessageBoxManage()
    {
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.SHOW_MESSAGE_BOX, OnShowRequested);
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.HIDE_MESSAGE_BOX, OnHideRequested);
    }

    /// <summary>The request now shown.</summary>
    public MessageBoxData? showData { get; private set; }

    /// <summary>From a one-button popup until the queue has run empty.</summary>
    public bool isPopupShowed { get; private set; }

    /// <summary>The box now shown.</summary>
    public MessageBox? Box => msgBox == null ? null : msgBox;

    /// <summary>No request is shown or waits for its turn.</summary>
    public static bool IsIdle => IsNUll || GetInstance().DataArr.Count == 0;

    /// <summary>What is shown only waits for something, as for a purchase.</summary>
    public static bool IsBusy => !IsNUll && GetInstance().showData is { HasButtons: false };

    // Beneath the loading screen a box could never be answered, and between two scenes it would go with the old one.
    private static bool AreViewsCovered =>
        SceneConstant.changeSceneLoading is { IsUp: true } || SceneConstant.sceneController is { IsBetweenScenes: true };

    /// <param name="inset">As <see cref="MessageBoxData.inset"/>.</param>
    /// <param name="isLastWord">As <see cref="MessageBoxData.isLastWord"/>.</param>
    public static void ShowOneBtnPopup(
        string text, Action? enter = null, string? enterLabel = null, Func<SceneObject, SceneObject?>? inset = null,
        bool isLastWord = false) =>
        ShowPopup(
            new MessageBoxData { type = MessageBoxType.SingleButton, inset = inset, isLastWord = isLastWord }, text, enter, enterLabel);

    /// <summary>The text of that key, in a box with one button.</summary>
    public static void Tell(string key) => ShowOneBtnPopup(LanguageManager.Get(key));

    public static void ShowOneBtnGoodsPopup(string text, ItemInfo item, Action? enter = null, string? enterLabel = null) =>
        ShowPopup(new MessageBoxData { type = MessageBoxType.itemSingleButton, item = item }, text, enter, enterLabel);

    /// <param name="inset">As <see cref="MessageBoxData.inset"/>.</param>
    /// <param name="needsReading">As <see cref="MessageBoxData.needsReading"/>.</param>
    public static void ShowTwoButtonPopup(
        string text, Action? enter, string? enterLabel = null, string? cancelLabel = null, Action? cancel = null,
        Func<SceneObject, SceneObject?>? inset = null, bool needsReading = false) =>
        Ask(new MessageBoxData { enterCallBack = enter, cancelCallBack = cancel, inset = inset, needsReading = needsReading },
            text, enterLabel, cancelLabel);

    public static void ShowInputePopup(
        string text, Action<object, MessageBoxEvent> input, string? enterLabel = null, string? cancelLabel = null) =>
        Ask(new MessageBoxData { isInputBox = true, inputCallBack = input }, text, enterLabel, cancelLabel);

    /// <summary>
    /// For a box that was cleared away with all views: its request is shown anew, or the queue would wait for ever. One
    /// without buttons is finished instead, since whoever would end it went with the views.
    /// </summary>
    public static void ShowAnew(MessageBox box)
    {
        if (IsNUll || GetInstance() is not { showData: { } shown } queue || !ReferenceEquals(queue.msgBox, box)) return;
        (queue.msgBox, queue.showData) = (null, null);
        if (shown.HasButtons) queue.ShowNext();
        else queue.GoOn();
    }

    /// <summary>While disabled, requests wait silently.</summary>
    public void SetEnabled(bool enabled)
    {
        isEnabled = enabled;
        ShowNext();
    }

    internal void TakeBack(MessageBoxData request)
    {
        if (request == showData) EngineEventManager.Post(EngineEventType.HIDE_MESSAGE_BOX);
        else if (DataArr.Remove(request)) request.Ended.Complete();
    }

    /// <summary>Drops all requests, and the box of the shown one: nobody would hear its buttons.</summary>
    public void Dispose()
    {
        DataArr.Clear();
        Box?.Close();
        (msgBox, showData) = (null, null);
    }

    public override void Destroy()
    {
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.SHOW_MESSAGE_BOX, OnShowRequested);
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.HIDE_MESSAGE_BOX, OnHideRequested);
        base.Destroy();
    }

    private static void ShowPopup(MessageBoxData data, string text, Action? enter, string? enterLabel)
    {
        (data.msg, data.enterCallBack, data.cancelCallBack) = (text, enter, enter);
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
        if (data.isError && showData?.type == MessageBoxType.Unknown)
        {
            FinishShown();
        }
        else if (isEnabled)
        {
            ShowNext();

            // Each request is heard, also one that only joins the queue.
            SoundControll.GetInstance().CreateSound(SoundUtilName.DIALOG);
        }
    }

    private void OnHideRequested(EngineEvent e) => FinishShown();

    // A box with buttons has closed itself before it reports; any other is closed here.
    private void FinishShown()
    {
        Box?.Close();
        (msgBox, showData) = (null, null);
        GoOn();
    }

    private void GoOn()
    {
        var finished = DataArr.FirstOrDefault();
        if (finished is not null) DataArr.Remove(finished);
        ShowNext();
        finished?.Ended.Complete();
    }

    private void ShowNext()
    {
        if (DataArr.Count == 0) isPopupShowed = false;
        if (!isEnabled || showData != null || DataArr is not [var next, ..]) return;
        showData = next;
        var parent = next.isService || AreViewsCovered ? SceneConstant.systemDlgCont : SceneConstant.UIContainer;
        msgBox = InstantiateController.GetInstance()
            .InstantiateStackView<MessageBox>(PrefabPaths.MESSAGEBOX_PATH, parent: parent, limitFIFO: true);
        msgBox?.SetData(next);
        msgBox?.Open();
        if (SceneConstant.waitPanle != null) SceneConstant.waitPanle.StandBehind(msgBox);
    }
}
