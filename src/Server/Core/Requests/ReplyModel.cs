namespace Yorunami.Server;

/// <summary>The three blocks that every reply has.</summary>
internal static class ReplyModel
{
    public static string Write(JsonObject answer, JsonObject? update, JsonObject? system) =>
        WireJson.Write(new JsonObject { ["API_INFO"] = answer, ["UPDATE_INFO"] = update, ["SYSTEM_INFO"] = system });

    public static string Refused(string code) => Write(new JsonObject { ["code"] = code }, null, null);
}
