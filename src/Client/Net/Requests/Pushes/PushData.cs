/*
 * Turns the text of a push into a type number and an optional text, and throws if the root isn't a
 * JSON object.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The body of a notification from the push service.</summary>
[Unused("Notices are made on the device")]
public sealed class PushData
{
    public EPushType pushType { get; set; }
    public string? data { get; set; }

    public static PushData Decode(string pushBody)
    {
        var body = JsonNode.Parse(pushBody) as JsonObject ?? throw new FormatException("A push body is no object");
        // Without a type, the result keeps its defaults, and data is ignored.
        if (!body.Has("push_type")) return new PushData();
        return new PushData { pushType = (EPushType)body.Int("push_type"), data = body.Text("data") };
    }
}
