namespace Yorunami.Client;

internal static class GuildBoxes
{
    public static void ConfirmTakingBackApplication(this Component asker, Action yes)
    {
        var question = LanguageManager.Get("shifouquxiaogonghuishenqing");
        asker.Confirm(question, yes, isMoot: () => GuildManager.instance.applyingGuildInfo is null);
    }

    /// <summary>
    /// Asks a question with yes and no. If a message from the server closes the screen that asks, the box closes as well.
    /// </summary>
    /// <param name="about">
    /// The player about whom the question is. The box shows this player again, because it may cover the list behind it.
    /// </param>
    /// <param name="isMoot">Returns whether the question has lost its point. Then the box closes, too.</param>
    public static void Confirm(
        this Component asker, string question, Action yes, bool isDanger = false, Change? change = null, PlayerCard? about = null,
        Func<bool>? isMoot = null) =>
        new MessageBoxData
        {
            msg = question,
            enterLabel = LanguageManager.Get("shi"),
            cancelLabel = LanguageManager.Get("bushi"),
            isDanger = isDanger,
            changes = change is null ? [] : [change],
            inset = about is null ? null : FriendInQuestion.Of(about),
            enterCallBack = yes,
            isMoot = () => IsGone(asker) || isMoot?.Invoke() == true,
        }.Show();

    private static bool IsGone(Component asker) => asker == null || asker is GameView { IsClosed: true };
}
