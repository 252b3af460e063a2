namespace Yorunami.Client;

public static class PlainInput
{
    /// <summary>Removes emoji, which names and texts can't contain, and tells the player so.</summary>
    public static void DropEmoji(this InputField field)
    {
        var clean = GlobalManager.ReplaceEmoji(field.Text);
        if (clean == field.Text) return;

        field.SetSilently(clean);
        Toast.Show(LanguageManager.Get("inputNoEmoji"));
    }
}
