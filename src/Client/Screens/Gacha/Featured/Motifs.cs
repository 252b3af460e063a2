namespace Yorunami.Client;

/// <summary>Gives all images below this object the sign and the colours of an element.</summary>
public sealed class Motifs : Component
{
    /// <summary>A sign for each element, in the order of <see cref="EElementalType"/>. The first is that of fire.</summary>
    [Wired] public List<Sprite> signs = [];

    /// <summary>Whether the images look far away. Then they have the element's dark colours, and not its bright ones.</summary>
    public bool isFar;

    /// <param name="instead">A picture to show in place of the sign, in its own colours, or null.</param>
    public void Show(EElementalType element, Sprite? instead = null)
    {
        var sign = signs.ElementAtOrDefault((int)element - 1);
        var (light, main, deep) = element.Tones;
        var extreme = isFar ? deep : light;
        foreach (var (index, image) in Owner.GetAllInTree<Image>(includeInactive: true).Index())
        {
            var tone = Color.Lerp(main, extreme, index % 2 == 0 ? 0.9f : 0.4f);
            image.Sprite = instead ?? sign;
            image.Color = instead is null ? tone : Color.White;
        }
    }
}
