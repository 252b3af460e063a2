namespace Yorunami.Client;

public static class PlainInput
{
    /// <summary>
    /// Removes emoji from what the player has typed, and tells the player so. Names and texts can't contain any.
    /// </summary>
    public static void DropEmoji(this InputField field)
    {
        var clean = GlobalManager.ReplaceEmoji(field.Text);
        if (clean == field.Text) return;

        field.SetSilently(clean);
        Toast.Show(LanguageManager.Get("inputNoEmoji"));
    }
}
