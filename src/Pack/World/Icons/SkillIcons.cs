namespace Yorunami.Pack;

public static class SkillIcons
{
    public static readonly string[] Glyphs = [];

    public static string Name(Element element, string glyph) => $"{element.Key()}-{glyph}";

    public static string UnionName(string glyph) => $"union-{glyph}";
}
