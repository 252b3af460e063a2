namespace Yorunami.Client;

/// <summary>The boxes in which requests tell of a refusal.</summary>
internal static class RequestBoxes
{
    public static void ShowText(string key) => MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get(key));

    /// <param name="then">Runs when the box is dismissed.</param>
    public static void ShowCode(string code, Action? then = null) => new MessageBoxData
    {
        type = MessageBoxType.SingleButton,
        title = LanguageManager.Get("tishi"),
        msg = LanguageManager.Get(code),
        enterLabel = "OK",
        isError = true,
        enterCallBack = then,
        cancelCallBack = then,
    }.Show();
}
