namespace Yorunami.Pack;

public static class Elements
{
    private const string Kanji = "無火水風光闇";

    public static IEnumerable<string> Keys => Enum.GetValues<Element>().Except([Element.None]).Select(Key);

    /// <summary>The word by which sources and file names call an element, such as "fire".</summary>
    public static string Key(this Element element) => element.ToString().ToLowerInvariant();

    public static string Japanese(this Element element) => Kanji.Substring((int)element, 1);

    /// <summary>The element with this key or kanji, or <see cref="Element.None"/> for any other word.</summary>
    public static Element Find(string word) =>
        Enum.GetValues<Element>().FirstOrDefault(each => word == each.Key() || word == each.Japanese());
}
