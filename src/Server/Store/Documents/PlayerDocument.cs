/*
 * Turns a player into JSON text and back in one shared format, and compares two such texts by
 * their top-level members.
 */
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Yorunami.Server;

/// <summary>Reads and writes a player as the JSON text that is stored.</summary>
internal static class PlayerDocument
{
    /// <summary>
    /// Properties without a public setter are left out of the text.
    /// </summary>
    public static JsonSerializerOptions Format { get; } = new() { IgnoreReadOnlyProperties = true };

    public static Player Read(string text) => JsonSerializer.Deserialize<Player>(text, Format)!;

    public static string Write(Player player) => JsonSerializer.Serialize(player, Format);

    public static HashSet<string> ChangedParts(string before, string after)
    {
        using JsonDocument old = JsonDocument.Parse(before), current = JsonDocument.Parse(after);
        var oldParts = old.RootElement.EnumerateObject().ToDictionary(part => part.Name, part => part.Value);
        // A part found only in the older text is not reported. The set is filled here, while both
        // documents are still open.
        return [.. current.RootElement.EnumerateObject().Where(Differs).Select(part => part.Name)];

        bool Differs(JsonProperty part)
        {
            var isKnown = oldParts.TryGetValue(part.Name, out var was);
            if (!isKnown) return true;

            // Compares the raw text, so 1 and 1.0 differ, and so do equal entries in another
            // order.
            var isSame = JsonMarshal.GetRawUtf8Value(was).SequenceEqual(JsonMarshal.GetRawUtf8Value(part.Value));
            return !isSame;
        }
    }
}
