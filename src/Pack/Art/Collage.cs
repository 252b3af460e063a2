using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>
/// Reads drawings, and pastes into each the other drawings that it names. So a backdrop of many layers costs a frame only one.
/// A drawing names another one like this: <c>&lt;use href="bg/city-dusk.svg#tower" data-mood="night"/&gt;</c>. The group
/// (<c>#tower</c>) and the mood may be left out. <c>data-without="clouds stars"</c> leaves out parts, for a screen that moves
/// them by itself. The path begins below Art, or otherwise at the content folder.
/// </summary>
internal sealed partial class Collage(ContentTree content)
{
    private const string Folder = "Art/";

    /// <summary>The file that lists, for each mood, the colours that replace others.</summary>
    private const string Moods = Folder + "moods.json";

    /// <summary>The files of which the drawing is made: its own, and those of the drawings in it.</summary>
    public IEnumerable<string> SourcesOf(string file)
    {
        var pasted = Reference().Matches(content.ReadText(file))
            .SelectMany(reference => SourcesOf(Existing(reference, file)).Append(Moods));
        return pasted.Prepend(file).Distinct();
    }

    /// <summary>The SVG text of the whole drawing.</summary>
    public string Read(string file)
    {
        var svg = content.ReadText(file);
        if (!Reference().IsMatch(svg)) return svg;

        var drawing = XElement.Parse(svg);
        foreach (var (index, use) in drawing.Descendants(drawing.Name.Namespace + "use").ToList().Index())
        {
            // As a string, an attribute reads as in the file: href="…".
            var reference = Reference().Match($"{use.Attribute("href")}");
            if (!reference.Success) continue;

            var pasted = Read(Existing(reference, file));
            Paste(use, pasted, reference.Groups["group"].Value, idPrefix: $"pasted{index}-");
        }
        return drawing.ToString();
    }

    private void Paste(XElement use, string svg, string group, string idPrefix)
    {
        // Of two equal ids the first would win, so each pasted drawing gets ids of its own.
        var ownIds = IdStart().Replace(InMood(svg, (string?)use.Attribute("data-mood")), "$0" + idPrefix);
        var pasted = XElement.Parse(ownIds);

        var unwanted = $"{(string?)use.Attribute("data-without")}".Split(' ').Select(id => idPrefix + id).ToList();
        pasted.Descendants().Where(part => unwanted.Contains(IdOf(part))).Remove();

        // Definitions are pasted too, since the group may refer to them.
        var parts = pasted.Elements();
        if (group != "") parts = parts.Where(part => part.Name.LocalName == "defs" || IdOf(part) == idPrefix + group);
        use.ReplaceWith(new XElement(use.Name.Namespace + "g", use.Attribute("transform"), use.Attribute("opacity"), parts));
    }

    private static string IdOf(XElement part) => (string?)part.Attribute("id") ?? "";

    /// <summary>
    /// The drawing in the colours of a mood. A colour that the mood doesn't list stays, and so do all without a mood.
    /// </summary>
    private string InMood(string svg, string? mood)
    {
        if (mood is null) return svg;

        var colours = JsonNode.Parse(content.ReadText(Moods))![mood] ?? throw new ContentException(Moods, 1, $"no mood '{mood}'");
        return HexColour().Replace(svg, colour => (string?)colours[colour.Value.ToUpperInvariant()] ?? colour.Value);
    }

    /// <summary>The path of a drawing that another one names.</summary>
    private string Existing(Match reference, string namedIn)
    {
        var file = reference.Groups["file"].Value;
        return Array.Find([Folder + file, file], content.Exists) ?? throw new ContentException(namedIn, 1, $"there is no {file}");
    }

    [GeneratedRegex("""href="(?<file>[\w/-]+\.svg)(#(?<group>[\w-]+))?"(?!\w)""")]
    private static partial Regex Reference();

    [GeneratedRegex("""\bid="|url\(#|href="#""")]
    private static partial Regex IdStart();

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex HexColour();
}
