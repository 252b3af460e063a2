namespace Yorunami.Client;

/// <summary>How the guild screens ask.</summary>
internal static class GuildBoxes
{
    public static void ConfirmTakingBackApplication(this Component asker, Action yes) =>
        asker.Confirm(LanguageManager.Get("shifouquxiaogonghuishenqing"), yes);

    /// <summary>What the server says meanwhile may take away what has asked: then a yes does nothing.</summary>
    /// <param name="about">Whom it is about. The box may cover them.</param>
    public static void Confirm(
        this Component asker, string question, Action yes, bool isDanger = false, Change? change = null, PlayerCard? about = null) =>
        new MessageBoxData
        {
            msg = question,
            enterLabel = LanguageManager.Get("shi"),
            cancelLabel = LanguageManager.Get("bushi"),
            isDanger = isDanger,
            changes = change is null ? [] : [change],
            inset = about is null ? null : FriendInQuestion.Of(about),
            enterCallBack = () =>
            {
                if (asker != null && asker is not GameView { IsClosed: true }) yes();
            },
        }.Show();
}
