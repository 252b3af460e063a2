namespace Yorunami.Server;

/// <summary>Makes the JSON of replies, each of which has the same three blocks.</summary>
internal static class ReplyModel
{
    public const string Update = "UPDATE_INFO";

    public static JsonObject Of(JsonObject answer, JsonObject? update, JsonObject? system) =>
        new() { ["API_INFO"] = answer, [Update] = update, ["SYSTEM_INFO"] = system };

    public static string Refused(string code) => WireJson.Write(Of(new JsonObject { ["code"] = code }, null, null));
}
