namespace Yorunami.Client;

public class GameText : Text
{
    /// <summary>The text's key in the language table, or empty if the text is set in another way.</summary>
    public string lang = "";

    protected override void OnCreated()
    {
        if (lang != "") Value = LanguageManager.Get(lang);
    }

    // Objects that live as long as the game are created before the table is loaded, and so still show the key.
    protected override void OnEnabled()
    {
        if (lang != "" && Value == lang) Value = LanguageManager.Get(lang);
    }
}
