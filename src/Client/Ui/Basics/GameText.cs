namespace Yorunami.Client;

/// <summary>A text that takes its words from the language table.</summary>
public class GameText : Text
{
    public string lang = "";

    protected override void OnCreated()
    {
        if (lang != "") Value = LanguageManager.Get(lang);
    }

    // What lives for the whole run is created before the table is loaded.
    protected override void OnEnabled()
    {
        if (lang != "" && Value == lang) Value = LanguageManager.Get(lang);
    }
}
