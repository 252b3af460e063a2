namespace Yorunami.Server;

/// <summary>A message that a client did not ask for. What its type means depends on the connection that carries it.</summary>
internal sealed record Push(int Type, JsonNode? Content = null)
{
    public static Push AccountMoved { get; } = new(7);

    public static Push MaintenanceAhead(Maintenance maintenance) =>
        new(9, new JsonObject { ["content"] = maintenance.Message, ["startTime"] = maintenance.Start?.ToUnixTimeMilliseconds() });

    public string ToJson(long now) =>
        WireJson.Write(new JsonObject { ["type"] = Type, ["createdTime"] = now, ["content"] = Content?.DeepClone() });
}
