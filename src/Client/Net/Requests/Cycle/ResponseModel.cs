using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The content of a reply, in three blocks. A block that is no JSON object counts as empty.</summary>
public sealed class ResponseModel
{
    /// <exception cref="FormatException">The text is no JSON object with the three blocks.</exception>
    public ResponseModel(string? json)
    {
        var model = JsonNode.Parse(json ?? "null") as JsonObject ?? throw new FormatException("The reply's model is no object");
        API_INFO = Block(model, nameof(API_INFO));
        UPDATE_INFO = Block(model, nameof(UPDATE_INFO));
        SYSTEM_INFO = Block(model, nameof(SYSTEM_INFO));
        code = API_INFO.Text("code", ApiInfoCode.SUCCESS);
    }

    /// <summary>One of the codes in <see cref="ApiInfoCode"/>: whether the request was granted, or why not.</summary>
    public string code { get; }

    /// <summary>The block with what the request has asked for.</summary>
    public JsonObject API_INFO { get; }

    /// <summary>The update block: everything that has changed for the player.</summary>
    public JsonObject UPDATE_INFO { get; }

    /// <summary>The block with settings of the game that the server decides.</summary>
    public JsonObject SYSTEM_INFO { get; }

    private static JsonObject Block(JsonObject model, string key)
    {
        if (!model.ContainsKey(key)) throw new FormatException($"The reply's model lacks {key}");
        return model.Object(key) ?? [];
    }
}
