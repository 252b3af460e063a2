using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>
/// Reads drawings, and pastes into each the other drawings that it names. So a backdrop that consists of many drawings is a
/// single picture in the game. A drawing names another one like this:
/// <c>&lt;use href="bg/city-dusk.svg#tower" data-mood="night"/&gt;</c>. The group (<c>#tower</c>) and the mood may be left out.
/// <c>data-without="clouds stars"</c> leaves out parts, for a screen that moves them by itself. The path is looked for in the Art
/// folder first, and then in the whole content folder.
/// </summary>
internal sealed partial class Collage(ContentTree content)
{
    private const string Folder = "Art/";

    private const string MoodColours = Folder + "moods.json";

    /// <summary>
    /// The files on which the whole drawing depends: its own, those of the drawings in it, and that of the moods.
    /// </summary>
    public IEnumerable<string> SourcesOf(string file)
    {
        var pasted = Reference().Matches(content.ReadText(file))
            .SelectMany(reference => SourcesOf(FileOf(reference, file)).Append(MoodColours));
        return pasted.Prepend(file).Distinct();
    }

    public string Read(string file)
    {
        var svg = content.ReadText(file);
        if (!Reference().IsMatch(svg)) return svg;

        var drawing = XElement.Parse(svg);
        foreach (var (index, use) in drawing.Descendants(drawing.Name.Namespace + "use").ToList().Index())
        {
            // Converted to a text, the attribute is written href="…", as in the file. So the same pattern finds the reference.
            var reference = Reference().Match($"{use.Attribute("href")}");
            if (!reference.Success) continue;

            var pasted = Read(FileOf(reference, file));
            Paste(use, pasted, reference.Groups["group"].Value, idPrefix: $"pasted{index}-");
        }
        return drawing.ToString();
    }

    private void Paste(XElement use, string svg, string group, string idPrefix)
    {
        var svgInMood = InMood(svg, (string?)use.Attribute("data-mood"));

        // Of two equal ids the first would win, so each pasted drawing gets ids of its own.
        var pasted = XElement.Parse(IdStart().Replace(svgInMood, "$0" + idPrefix));

        var unwantedIds = (string?)use.Attribute("data-without") ?? "";
        var unwanted = unwantedIds.Split(' ').Select(id => idPrefix + id).ToList();
        pasted.Descendants().Where(part => unwanted.Contains(IdOf(part))).Remove();

        // Definitions are pasted too, since the group may refer to them.
        var parts = pasted.Elements();
        if (group != "") parts = parts.Where(part => part.Name.LocalName == "defs" || IdOf(part) == idPrefix + group);
        use.ReplaceWith(new XElement(use.Name.Namespace + "g", use.Attribute("transform"), use.Attribute("opacity"), parts));
    }

    private static string IdOf(XElement part) => (string?)part.Attribute("id") ?? "";

    private string InMood(string svg, string? mood)
    {
        if (mood is null) return svg;

        var colours = JsonNode.Parse(content.ReadText(MoodColours))![mood]
            ?? throw new ContentException(MoodColours, $"no mood '{mood}'");
        return HexColour().Replace(svg, colour => (string?)colours[colour.Value.ToUpperInvariant()] ?? colour.Value);
    }

    private string FileOf(Match reference, string namedIn)
    {
        var file = reference.Groups["file"].Value;
        return Array.Find([Folder + file, file], content.Exists) ?? throw new ContentException(namedIn, $"there is no {file}");
    }

    // The last quotation mark stands in brackets, since a raw string can't end in one.
    [GeneratedRegex("""href="(?<file>[\w/-]+\.svg)(#(?<group>[\w-]+))?["]""")]
    private static partial Regex Reference();

    [GeneratedRegex("""\bid="|url\(#|href="#""")]
    private static partial Regex IdStart();

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex HexColour();
}
