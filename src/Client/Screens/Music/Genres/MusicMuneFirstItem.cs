namespace Yorunami.Client;

/// <summary>A country of the genre menu.</summary>
public sealed class MusicMuneFirstItem : MusicMenuRow
{
    public Action<string>? callBack { get; set; }
    public string type { get; private set; } = "";

    public void setStyle(string key)
    {
        type = key;
        ShowName(key == MusicManager.allCountryKey ? key : LanguageManager.Get(key));
    }

    protected override void Choose() => callBack?.Invoke(type);
}
