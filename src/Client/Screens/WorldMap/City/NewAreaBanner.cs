namespace Yorunami.Client;

/// <summary>Announces, across the whole screen, a place that has opened.</summary>
public sealed class NewAreaBanner : Component
{
    private const float Seconds = 2.486f;

    [Wired] public Image icon = null!;
    [Wired] public Text headline = null!, place = null!;

    public IEnumerable<Wait> Announce(string headlineKey, string name, Sprite? picture)
    {
        (headline.Value, place.Value) = (LanguageManager.Get(headlineKey), name);
        (icon.Sprite, icon.Alpha) = (picture, 0);
        Owner.SetActive(true);
        UiSound.Play("65_1stClear");
        yield return Wait.Seconds(Seconds);
        Owner.SetActive(false);
    }
}
