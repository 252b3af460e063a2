/*
 * Converts nodes and envelopes to JSON text, and text back to envelopes, with one shared set of
 * options. QVMRequest and QVMResponse go through the envelope methods in Parse and ToJson, so
 * callers see malformed text as a WireException.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Protocol;

/// <summary>JSON as both ends write it: compact, with Japanese left unescaped so that it costs three bytes a character.</summary>
public static class WireJson
{
    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        RespectNullableAnnotations = true,
        AllowDuplicateProperties = false,
    };

    public static string Write(JsonNode node) => node.ToJsonString(Options);

    internal static string WriteEnvelope<T>(T envelope) => JsonSerializer.Serialize(envelope, Options);

    internal static T ReadEnvelope<T>(string text)
    {
        try
        {
            // The text "null" is valid JSON and deserializes to null without an exception, so it
            // needs its own check.
            return JsonSerializer.Deserialize<T>(text, Options) ?? throw new WireException("An envelope is null.");
        }
        catch (Exception e) when (e is JsonException or ArgumentException or InvalidOperationException)
        {
            throw new WireException("An envelope is malformed.", e);
        }
    }
}
