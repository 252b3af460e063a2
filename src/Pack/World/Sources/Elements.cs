namespace Yorunami.Pack;

/// <summary>How sources and file names spell the elements.</summary>
public static class Elements
{
    private const string Kanji = "無火水風光闇";

    public static string Key(this Element element) => element.ToString().ToLowerInvariant();

    public static string Japanese(this Element element) => Kanji.Substring((int)element, 1);

    /// <summary>By key or kanji; <see cref="Element.None"/> for any other word.</summary>
    public static Element Find(string word) =>
        Enum.GetValues<Element>().FirstOrDefault(each => word == each.Key() || word == each.Japanese());
}
