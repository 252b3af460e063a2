using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Yorunami.Pack;

/// <summary>
/// Pastes into a drawing the others that it names, so that a backdrop of many layers costs a frame only one:
/// <c>&lt;use href="bg/city-dusk.svg#tower" data-mood="night"/&gt;</c>. Group and mood may be left out.
/// <c>data-without="clouds stars"</c> drops those parts, for a screen that moves them by itself. What is not below Art is named
/// with its folder.
/// </summary>
internal sealed partial class Collage(ContentTree content)
{
    private const string Folder = "Art/", Moods = Folder + "moods.json";

    /// <summary>The drawing and every file that goes into it.</summary>
    public IEnumerable<string> SourcesOf(string file) => Reference().Matches(content.ReadText(file))
        .SelectMany(reference => SourcesOf(Existing(reference, file)).Append(Moods))
        .Prepend(file).Distinct();

    public string Read(string file)
    {
        var svg = content.ReadText(file);
        if (!Reference().IsMatch(svg)) return svg;
        var drawing = XElement.Parse(svg);
        foreach (var (index, use) in drawing.Descendants(drawing.Name.Namespace + "use").ToList().Index())
        {
            if (Reference().Match($"{use.Attribute("href")}") is { Success: true } reference)
                Paste(use, Read(Existing(reference, file)), reference.Groups["group"].Value, $"pasted{index}-");
        }

        return drawing.ToString();
    }

    // Of two equal ids the first would win, so each pasted drawing gets its own.
    private void Paste(XElement use, string svg, string group, string idPrefix)
    {
        var pasted = XElement.Parse(IdStart().Replace(InMood(svg, (string?)use.Attribute("data-mood")), "$0" + idPrefix));
        var unwanted = $"{(string?)use.Attribute("data-without")}".Split(' ').Select(id => idPrefix + id).ToList();
        pasted.Descendants().Where(part => unwanted.Contains($"{(string?)part.Attribute("id")}")).Remove();
        var parts = pasted.Elements()
            .Where(part => group == "" || part.Name.LocalName == "defs" || (string?)part.Attribute("id") == idPrefix + group);
        use.ReplaceWith(new XElement(use.Name.Namespace + "g", use.Attribute("transform"), use.Attribute("opacity"), parts));
    }

    private string InMood(string svg, string? mood)
    {
        if (mood is null) return svg;
        var colours = JsonNode.Parse(content.ReadText(Moods))![mood] ?? throw new ContentException(Moods, 1, $"no mood '{mood}'");
        return HexColour().Replace(svg, colour => (string?)colours[colour.Value.ToUpperInvariant()] ?? colour.Value);
    }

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
