/*
 * Looks through the attributes of every template for colours and sizes written as numbers, and
 * says what to write in their place. Findings does the work for both the real templates and the
 * small samples: LiteralsOf takes the numbers out of an attribute, and Names, built once from the
 * constants' values, tells whether one has a name. A number with a name is reported everywhere,
 * one without only outside a Style.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Palette = Yorunami.Client.Palette;

namespace Yorunami.Content.Tests;

/// <summary>
/// Templates write colours and text sizes by name. One that only a single screen has gets its name in a style of that template.
/// </summary>
public sealed partial class LookLint : ContentLint
{
    // The name of each colour and text size, as templates write it.
    private static readonly Dictionary<object, string> Names = new[] { typeof(Palette), typeof(TextSize) }
        .SelectMany(holder => holder.GetFields(BindingFlags.Public | BindingFlags.Static))
        .DistinctBy(field => field.GetValue(null))
        .ToDictionary(field => field.GetValue(null)!, field => WordStart().Replace(field.Name, "-$0").ToLowerInvariant());

    [Fact]
    public void ColoursAndTextSizesGoByName() =>
        Report(Content.Files("Templates/", "*.xml").SelectMany(file => Findings(file, Content.ReadText(file))));

    /// <summary>
    /// The third sample shows that alpha is ignored: #251C4A80 is looked up as #251C4A, which is
    /// "ink". No advice means no finding at all; otherwise there must be exactly one.
    /// </summary>
    [Theory]
    [InlineData("""<Text color="ink/50" size="note" text="#123456"/>""", null)]
    [InlineData("""<Style name="ticket" color="#9A5A2C" size="84"/>""", null)]
    [InlineData("""<Style name="ticket" color="#251C4A80"/>""", "write \"ink\"")]
    [InlineData("""<Kit.Tab label.size="17"/>""", "write \"normal\"")]
    [InlineData("""<Text size="19"/>""", "in a Style")]
    [InlineData("""<Track color="0: white, 1: #9A5A2C"/>""", "in a Style")]
    public void TheLintTellsWhatToWrite(string xml, string? advice)
    {
        var findings = Findings("a.xml", xml);
        if (advice is null) Assert.Empty(findings);
        else Assert.Contains(advice, Assert.Single(findings));
    }

    private static IEnumerable<string> Findings(string file, string xml) =>
        from element in XElement.Parse(xml, LoadOptions.SetLineInfo).DescendantsAndSelf()
        from attribute in element.Attributes()
        from literal in LiteralsOf(attribute)
        let name = Names.GetValueOrDefault(literal.Value)
        where name != null || element.Name != "Style"
        let holder = literal.Value is Color ? nameof(Palette) : nameof(TextSize)
        let advice = name != null ? $"write \"{name}\"" : $"take one of {holder}, or name it in a Style"
        select $"{file}({((IXmlLineInfo)attribute).LineNumber}): {attribute.Name} is {literal.Text}: {advice}";

    // The colours and sizes that an attribute writes as numbers.
    private static IEnumerable<(string Text, object Value)> LiteralsOf(XAttribute attribute) =>
        attribute.Name.LocalName.Split('.')[^1].ToLowerInvariant() switch
        {
            "text" => [],
            "size" or "fontsize" when float.TryParse(attribute.Value, out var size) => [(attribute.Value, size)],
            _ => HexColour().Matches(attribute.Value).Select(hex => (hex.Value, (object)Opaque(hex.Value))),
        };

    // Reads a colour without its alpha.
    private static Color Opaque(string hex) =>
        Color.Parse(hex.Length > 5 ? hex[..7] : $"#{hex[1]}{hex[1]}{hex[2]}{hex[2]}{hex[3]}{hex[3]}");

    /// <summary>
    /// The closing word boundary rejects other lengths, such as five digits. Opaque relies on this:
    /// it doubles the digits of the short forms, so #abc becomes #aabbcc, and cuts the long ones to
    /// six.
    /// </summary>
    [GeneratedRegex(@"(?<![=\w])#([0-9A-Fa-f]{3,4}|[0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})\b")]
    private static partial Regex HexColour();

    /// <summary>
    /// Skips a capital at the very start, so that InkSoft would become "ink-soft" without a leading
    /// hyphen.
    /// </summary>
    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex WordStart();
}
