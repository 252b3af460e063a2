namespace Yorunami.Client;

/// <summary>How the guild screens ask.</summary>
internal static class GuildBoxes
{
    /// <summary>What the server says meanwhile may take away what has asked: then a yes does nothing.</summary>
    public static void Confirm(this Component asker, string question, Action yes, bool isDanger = false, Change? change = null) =>
        new MessageBoxData
        {
            msg = question,
            enterLabel = LanguageManager.Get("shi"),
            cancelLabel = LanguageManager.Get("bushi"),
            isDanger = isDanger,
            changes = change is null ? [] : [change],
            enterCallBack = () =>
            {
                if (asker != null && asker is not GameView { IsClosed: true }) yes();
            },
        }.Show();
}
