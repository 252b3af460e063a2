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
    public static void OfferToReportAgain(string? code, Action report, Action giveUp) => MessageBoxManage.ShowTwoButtonPopup(
        LanguageManager.Get(code == ApiInfoCode.DiskFull ? code : "resultUnreported"), report, LanguageManager.Get("resultReportAgain"),
        LanguageManager.Get("resultHome"), giveUp);
}
