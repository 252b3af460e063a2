namespace Yorunami.Client;

/// <summary>The boxes in which requests tell of a refusal.</summary>
internal static class RequestBoxes
{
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

    /// <summary>A server that has failed has settled nothing: the result of a fight can still be sent.</summary>
    public static void OfferToReportAgain(Action report, Action giveUp) => MessageBoxManage.ShowTwoButtonPopup(
        LanguageManager.Get("resultUnreported"), report, LanguageManager.Get("resultReportAgain"),
        LanguageManager.Get("resultHome"), giveUp);
}
