using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Yorunami.Pack;

/// <summary>
/// Gives drawings their final colours. They are drawn in key colours, each of which stands for a role such as "main".
/// </summary>
public sealed partial class Palette
{
    private readonly Dictionary<string, string> finalByKey = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="keys">The key colour of each role.</param>
    /// <param name="layers">Colours by role. Those of a later layer replace those of an earlier one.</param>
    public Palette(JsonNode keys, IEnumerable<JsonNode?> layers)
    {
        foreach (var (role, colour) in layers.OfType<JsonObject>().SelectMany(layer => layer))
        {
            var key = (string?)keys[role] ?? throw new InvalidDataException($"'{role}' is no key colour");
            finalByKey[key] = (string)colour!;
        }
    }

    /// <summary>All key colours are replaced at once, so that no final colour is taken for one of them.</summary>
    public string Paint(string svg) =>
        HexColour().Replace(svg, colour => finalByKey.GetValueOrDefault(colour.Value, colour.Value));

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex HexColour();
}
