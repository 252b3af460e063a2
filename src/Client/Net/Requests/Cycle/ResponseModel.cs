using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The model of one reply. A block that is no object reads as an empty one.</summary>
public sealed class ResponseModel
{
    /// <exception cref="FormatException">The text is no object with the three blocks.</exception>
    public ResponseModel(string? json)
    {
        var model = JsonNode.Parse(json ?? "null") as JsonObject ?? throw new FormatException("The reply's model is no object");
        API_INFO = Block(model, nameof(API_INFO));
        UPDATE_INFO = Block(model, nameof(UPDATE_INFO));
        SYSTEM_INFO = Block(model, nameof(SYSTEM_INFO));
        code = API_INFO.Text("code", ApiInfoCode.SUCCESS);
    }

    public string code { get; }

    /// <summary>The operation's own results.</summary>
    public JsonObject API_INFO { get; }

    /// <summary>Changes to the player's state.</summary>
    public JsonObject UPDATE_INFO { get; }

    public JsonObject SYSTEM_INFO { get; }

    private static JsonObject Block(JsonObject model, string key) =>
        model.ContainsKey(key) ? model.Object(key) ?? [] : throw new FormatException($"The reply's model lacks {key}");
}
