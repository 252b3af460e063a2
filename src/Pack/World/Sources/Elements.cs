namespace Yorunami.Pack;

/// <summary>How sources and file names spell the elements.</summary>
public static class Elements
{
    private const string Kanji = "無火水風光闇";

    public static string Key(this Element element) => element.ToString().ToLowerInvariant();

    public static string Japanese(this Element element) => Kanji.Substring((int)element, 1);

    public static Element? Find(string word) =>
        Enum.GetValues<Element>().Skip(1).Where(each => word == each.Key() || word == each.Japanese()).Cast<Element?>().FirstOrDefault();
}
