namespace Yorunami.Client;

/// <summary>A small notice with one button. Unlike other message boxes it opens at once, even if another one is open.</summary>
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

    // This doesn't call the base class, which would take away the curtain between two pages too early.
    protected override void OnStarted()
    {
        cancelSound = false;
        okBtn.Clicked.Add(OKBtnClick);
    }
}
