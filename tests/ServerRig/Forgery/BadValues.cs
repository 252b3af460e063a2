using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Yorunami.ServerRig;

/// <summary>The bad values that a <see cref="Forger"/> puts in the place of a parameter's true one.</summary>
internal static partial class BadValues
{
    private static readonly string[] Extremes = ["0", "-1", "2147483647", "-2147483648", "99999999999"];

    /// <summary>Values of a wrong kind. No handler that reads the parameter may accept one of them.</summary>
    public static IEnumerable<JsonNode> OfAWrongKind(JsonNode? truth) =>
    [
        new JsonArray(new JsonObject()),
        new string('あ', 4_500),
        .. IsNumber(truth) ? new JsonNode[] { new JsonObject(), "one", 0.5, 1e99 } : [],
    ];

    /// <summary>
    /// Odd values, some of which may happen to be right. A handler may accept or refuse them, but must not fail.
    /// </summary>
    public static IEnumerable<JsonNode?> Odd(JsonNode? truth)
    {
        var text = truth is JsonValue ? truth.ToString() : truth?.ToJsonString() ?? "";
        string[] texts = ["", " ", "\0", "'; DROP TABLE players; --", "%", "^~,|:*_*", "<b>{0}", "../..", "null", "{}", "[]"];
        return
        [
            null, true, new JsonObject(), new JsonArray(), .. texts, text[..(text.Length / 2)], text + text,
            .. Extremes.Select(number => JsonNode.Parse(number)),
            .. Extremes.Select(number => Like(truth, Number().Replace(text, number))),
        ];
    }

    private static bool IsNumber(JsonNode? truth) =>
        truth is JsonValue && truth.GetValueKind() is System.Text.Json.JsonValueKind.Number;

    private static JsonNode? Like(JsonNode? truth, string text) => truth is JsonObject or JsonArray ? JsonNode.Parse(text) : text;

    [GeneratedRegex(@"(?<![\w.\\])-?\d+(\.\d+)?")]
    private static partial Regex Number();
}
