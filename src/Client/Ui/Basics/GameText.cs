namespace Yorunami.Client;

/// <summary>A text that takes its words from the language table.</summary>
public class GameText : Text
{
    public string lang = "";

    protected override void OnCreated()
    {
        if (lang != "") Value = LanguageManager.Get(lang);
    }
}
