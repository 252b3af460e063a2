namespace Yorunami.Client;

/// <summary>A country of the genre menu.</summary>
public sealed class MusicMuneFirstItem : MusicMenuRow
{
    public Action<string>? callBack { get; set; }
    public string type { get; private set; } = "";

    public static string NameOf(string key) => key == MusicManager.allCountryKey ? key : LanguageManager.Get(key);

    public void setStyle(string key) => ShowName(NameOf(type = key));

    protected override void Choose() => callBack?.Invoke(type);
}
