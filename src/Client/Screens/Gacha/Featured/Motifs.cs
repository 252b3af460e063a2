namespace Yorunami.Client;

/// <summary>Dresses the images below it in an element's sign and colours.</summary>
public sealed class Motifs : Component
{
    /// <summary>By element, from fire on.</summary>
    [Wired] public List<Sprite> signs = [];

    /// <summary>Takes the dark tones in place of the bright ones.</summary>
    public bool isFar;

    /// <param name="instead">A picture with colours of its own.</param>
    public void Show(EElementalType element, Sprite? instead = null)
    {
        var (light, main, deep) = element.Tones;
        foreach (var (index, image) in Owner.GetAllInTree<Image>(includeInactive: true).Index())
        {
            image.Sprite = instead ?? signs.ElementAtOrDefault((int)element - 1);
            image.Color =
                instead is not null ? Color.White : Color.Lerp(main, isFar ? deep : light, index % 2 == 0 ? 0.9f : 0.4f);
        }
    }
}
