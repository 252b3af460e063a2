namespace Yorunami.Client;

public static class PlainInput
{
    /// <summary>Takes out what the player's last change has brought in and no name or text may hold.</summary>
    public static void DropEmoji(this InputField field)
    {
        if (GlobalManager.ReplaceEmoji(field.Text) is var clean && clean == field.Text) return;
        field.SetSilently(clean);
        Toast.Show(LanguageManager.Get("inputNoEmoji"));
    }
}
