namespace Yorunami.Client;

public sealed class ElementIcon : Image
{
    /// <summary>The icons in the order of <see cref="EElementalType"/>, from fire on.</summary>
    [Wired] public List<Sprite> elements = [];

    public void Show(EElementalType element)
    {
        Sprite = elements.ElementAtOrDefault((int)element - 1);
        Enabled = Sprite != null;
    }
}
