using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Yorunami.Pack;

/// <summary>Replaces the key colours that the drawings are made in.</summary>
public sealed partial class Palette
{
    private readonly Dictionary<string, string> colours = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="keys">The colour that each role has in the drawings.</param>
    /// <param name="layers">Colours by role; later ones lie over earlier ones.</param>
    public Palette(JsonNode keys, IEnumerable<JsonNode?> layers)
    {
        foreach (var (role, colour) in layers.OfType<JsonObject>().SelectMany(layer => layer))
            colours[(string?)keys[role] ?? throw new InvalidDataException($"'{role}' is no key colour")] = (string)colour!;
    }

    /// <summary>All in one pass, so that a new colour is never taken for a key.</summary>
    public string Paint(string svg) => HexColour().Replace(svg, match => colours.GetValueOrDefault(match.Value, match.Value));

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex HexColour();
}
