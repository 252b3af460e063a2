namespace Yorunami.Client;

/// <summary>A row in the list of countries from which the radio's tracks come.</summary>
public sealed class MusicMuneFirstItem : MusicMenuRow
{
    public Action<string>? callBack { get; set; }

    /// <summary>The country, such as "JP", or <see cref="MusicManager.allCountryKey"/>.</summary>
    public string type { get; private set; } = "";

    public void setStyle(string key)
    {
        type = key;
        ShowName(key == MusicManager.allCountryKey ? key : LanguageManager.Get(key));
    }

    protected override void Choose() => callBack?.Invoke(type);
}
