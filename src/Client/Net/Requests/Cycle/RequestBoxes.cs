namespace Yorunami.Client;

/// <summary>The message boxes of the network layer. One that is the only way on also acts when it is closed by the back key.</summary>
internal static class RequestBoxes
{
    public static void RestartGame() => GameInitialization.GetInstance()?.RestartApp();

    public static void ShowText(string key) => MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get(key));

    public static void ShowCode(string code) => new MessageBoxData
    {
        type = MessageBoxType.SingleButton,
        title = LanguageManager.Get("tishi"),
        msg = LanguageManager.Get(code),
        isError = true,
    }.Show();

    public static void ShowNetworkError()
    {
        var box = Final(LanguageManager.Get("wangluocuowu"), RestartGame);
        box.title = LanguageManager.Get("zhuyi");
        box.isError = true;
        MessageBoxManage.GetInstance().ShowServiceBox(box);
    }

    public static MessageBoxData Final(string text, Action action) => new()
    {
        type = MessageBoxType.SingleButton,
        msg = text,
        enterLabel = "OK",
        enterCallBack = action,
        cancelCallBack = action,
    };
}
