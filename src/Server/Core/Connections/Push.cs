namespace Yorunami.Server;

/// <summary>A message that a client did not ask for. What its type means depends on the kind of connection it is for.</summary>
internal sealed record Push(ConnectionKind Kind, int Type, JsonNode? Content = null)
{
    private const int LoggedInElsewhere = 7;

    public static Push AccountMoved { get; } = new(ConnectionKind.Main, LoggedInElsewhere);

    /// <summary>The account still belongs to the profile.</summary>
    public static Push PlayedElsewhere { get; } = new(ConnectionKind.Main, LoggedInElsewhere, "played elsewhere");

    /// <summary>Its keys beside the content, such as "senderId" and "redisKey".</summary>
    public JsonObject? Fields { get; init; }

    /// <summary>An update block that comes without a reply.</summary>
    public static Push Update(JsonObject block) => new(ConnectionKind.Main, 30, block);

    /// <summary>Has the game look up at that time whether maintenance keeps it out.</summary>
    /// <param name="news">For the player to read; none if they have.</param>
    public static Push Maintenance(long closesAt, string? news) => new(
        ConnectionKind.Main, 9, new JsonObject { ["content"] = news, ["startTime"] = closesAt });

    public string ToJson(long now)
    {
        var push = Fields?.DeepClone() ?? new JsonObject();
        (push["type"], push["createdTime"], push["content"]) = (Type, now, Content?.DeepClone());
        return WireJson.Write(push);
    }
}
