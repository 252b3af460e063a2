using System.Text.Json.Nodes;

namespace Yorunami.ServerRig;

/// <summary>A reply of the server, with the parts of it that tests look at.</summary>
public sealed record Reply(JsonNode Model)
{
    public string Code => (string)Answer["code"]!;

    public JsonNode Answer => Model["API_INFO"]!;

    public JsonNode Update => Model["UPDATE_INFO"] ?? throw new InvalidOperationException($"No update block; the code is {Code}");

    public JsonNode Player => Update["playerMsg"]!;
}
