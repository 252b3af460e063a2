namespace Yorunami.Pack;

/// <summary>
/// Lists the icons of skills. Each is a medal in the colour of an element, with a sign for what the skill does.
/// </summary>
internal static class SkillIcons
{
    private const float Size = 64, SignShare = 0.6f;
    private const string UnionColour = "#FF6A5E";

    // The colour of each element's medals, and the sign for its strong attacks. The first is for skills without an element.
    private static readonly string[] Colours = ["#7A68D8", "#FF5A3C", "#3B96FF", "#24C48E", "#FFAE1F", "#9455F5"];
    private static readonly string[] Bursts = ["fx/star", "fx/flame", "fx/drop", "fx/leaf", "fx/spark", "fx/moon"];

    // The drawings of the signs that all elements share, by the signs' names.
    private static readonly Dictionary<string, string> Signs = new()
    {
        ["blow"] = "icon/stat-attack", ["magic"] = "fx/note", ["healing"] = "fx/plus",
        ["revival"] = "fx/notes", ["gain"] = "fx/up",
        ["harm"] = "fx/down", ["shield"] = "icon/stat-guard", ["leader"] = "fx/star", ["passive"] = "fx/bars",
    };

    public static IEnumerable<ComposedIcon> All =>
    [
        .. Enum.GetValues<Element>().SelectMany(element => Set(element.Key(), Colours[(int)element], Bursts[(int)element])),
        .. Set("union", UnionColour, "fx/bolt"),
    ];

    /// <summary>The name of the icon for a skill of this element.</summary>
    /// <param name="sign">"burst" for the element's own sign, or the name of a sign that all elements share.</param>
    public static string Name(Element element, string sign) => $"{element.Key()}-{sign}";

    /// <summary>The name of the icon for a union skill.</summary>
    public static string UnionName(string sign) => $"union-{sign}";

    // The icons with all signs on medals of one colour.
    // name: The beginning of the icons' names.
    // burst: The drawing of the sign "burst".
    private static IEnumerable<ComposedIcon> Set(string name, string colour, string burst)
    {
        var medal = new IconLayer("icon/medal", 1, colour);
        foreach (var (sign, drawing) in Signs.Append(new("burst", burst)))
            yield return new ComposedIcon($"SkillIcon/{name}-{sign}", Size, [medal, new(drawing, SignShare)]);
    }
}
