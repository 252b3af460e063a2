namespace Yorunami.Client;

/// <summary>How the guild screens ask.</summary>
internal static class GuildBoxes
{
    public static void ConfirmTakingBackApplication(this Component asker, Action yes) =>
        asker.Confirm(
            LanguageManager.Get("shifouquxiaogonghuishenqing"), yes, isMoot: () => GuildManager.instance.applyingGuildInfo is null);

    /// <summary>What the server says meanwhile may take away what has asked: then the question goes with it.</summary>
    /// <param name="about">Whom it is about. The box may cover them.</param>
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
