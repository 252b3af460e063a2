namespace Yorunami.Pack;

/// <summary>
/// Lists the icons of skills. Each is a medal in the colour of an element, with a sign for what the skill does.
/// </summary>
internal static class SkillIcons
{
    private const float Size = 64, SignShare = 0.6f;
    private const string UnionColour = "#FF6A5E";

    // By element. The first colour and the first sign are for skills without an element.
    private static readonly string[] Colours = ["#7A68D8", "#FF5A3C", "#3B96FF", "#24C48E", "#FFAE1F", "#9455F5"];
    private static readonly string[] StrongAttackSigns = ["fx/star", "fx/flame", "fx/drop", "fx/leaf", "fx/spark", "fx/moon"];

    private static readonly Dictionary<string, string> SharedSigns = new()
    {
        ["blow"] = "icon/stat-attack", ["magic"] = "fx/note", ["healing"] = "fx/plus",
        ["revival"] = "fx/notes", ["gain"] = "fx/up",
        ["harm"] = "fx/down", ["shield"] = "icon/stat-guard", ["leader"] = "fx/star", ["passive"] = "fx/bars",
    };

    public static IEnumerable<ComposedIcon> All =>
    [
        .. Enum.GetValues<Element>().SelectMany(element =>
            MedalsOf(element.Key(), Colours[(int)element], StrongAttackSigns[(int)element])),
        .. MedalsOf("union", UnionColour, "fx/bolt"),
    ];

    /// <param name="sign">"burst" for the sign of the element's strong attacks, or a sign that all elements share.</param>
    public static string Name(Element element, string sign) => $"{element.Key()}-{sign}";

    public static string UnionName(string sign) => $"union-{sign}";

    private static IEnumerable<ComposedIcon> MedalsOf(string namePrefix, string colour, string burstDrawing)
    {
        var medal = new IconLayer("icon/medal", 1, colour);
        foreach (var (sign, drawing) in SharedSigns.Append(new("burst", burstDrawing)))
            yield return new ComposedIcon($"SkillIcon/{namePrefix}-{sign}", Size, [medal, new(drawing, SignShare)]);
    }
}
