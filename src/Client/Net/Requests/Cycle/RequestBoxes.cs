namespace Yorunami.Client;

/// <summary>Message boxes that tell the player that a request was refused.</summary>
internal static class RequestBoxes
{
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

    /// <summary>
    /// Asks whether to send the result of a fight again, after the server has failed to store it, or to leave the fight without
    /// it.
    /// </summary>
    public static void OfferToReportAgain(string? code, Action report, Action giveUp)
    {
        // Only a full disk has a message of its own, because the player can do something about it.
        var message = LanguageManager.Get(code == ApiInfoCode.DiskFull ? code : "resultUnreported");
        MessageBoxManage.ShowTwoButtonPopup(
            message, report, LanguageManager.Get("resultReportAgain"), LanguageManager.Get("resultHome"), giveUp);
    }
}
