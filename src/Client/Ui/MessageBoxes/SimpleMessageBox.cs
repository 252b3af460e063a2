namespace Yorunami.Client;

/// <summary>A small one-button notice that is opened directly, outside the queue.</summary>
public sealed class SimpleMessageBox : PopupView
{
    [Wired] public Text message = null!;
    [Wired] public Button okBtn = null!;
    public Action? callBack;

    public static SimpleMessageBox? Say(string text, Action? callBack = null) =>
        InstantiateController.Open<SimpleMessageBox>(PrefabPaths.SIMPLE_MESSAGEBOX_PATH, box =>
        {
            box.SetMessage(text);
            box.callBack = callBack;
        });

    public void SetMessage(string text) => message.Value = text;

    public void OKBtnClick()
    {
        if (IsClosed) return;
        callBack?.Invoke();
        Close();
        UiSound.Select();
    }

    // In place of a view's usual start: this notice neither holds bundles nor ends a page change.
    protected override void OnStarted()
    {
        cancelSound = false;
        okBtn.Clicked.Add(OKBtnClick);
    }
}
