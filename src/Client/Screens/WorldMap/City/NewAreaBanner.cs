namespace Yorunami.Client;

public sealed class NewAreaBanner : Component
{
    // The length of the template's clip. It fades the icon in, and the whole banner in and out.
    private const float ClipSeconds = 2.486f;

    [Wired] public Image icon = null!;
    [Wired] public Text headline = null!, place = null!;

    public IEnumerable<Wait> Announce(string headlineKey, string name, Sprite? picture)
    {
        headline.Value = LanguageManager.Get(headlineKey);
        place.Value = name;
        icon.Sprite = picture;
        icon.Alpha = 0;
        Owner.SetActive(true);
        UiSound.Play("65_1stClear");
        yield return Wait.Seconds(ClipSeconds);
        Owner.SetActive(false);
    }
}
