namespace Yorunami.Server;

/// <summary>A message that a client did not ask for. What its type means depends on the kind of connection it is for.</summary>
internal sealed record Push(ConnectionKind Kind, int Type, JsonNode? Content = null)
{
    private const int LoggedInElsewhere = 7, ClosingTime = 9, UpdateBlock = 30;

    public static Push AccountMoved { get; } = new(ConnectionKind.Main, LoggedInElsewhere);

    /// <summary>
    /// Tells a game that another game plays its account now. The account still belongs to the first game's profile. This push has
    /// the same type as <see cref="AccountMoved"/>. Unlike that one it has a content, by which the client tells them apart.
    /// </summary>
    public static Push PlayedElsewhere { get; } = new(ConnectionKind.Main, LoggedInElsewhere, "played elsewhere");

    /// <summary>The keys that the message has beside its content, such as "senderId" and "redisKey".</summary>
    public JsonObject? Fields { get; init; }

    public static Push Update(JsonObject block) => new(ConnectionKind.Main, UpdateBlock, block);

    /// <summary>Tells a game when maintenance begins. At that time the game looks up whether it is kept out.</summary>
    /// <param name="news">The text for the player to read, or null if they have read it already.</param>
    public static Push Maintenance(long closesAt, string? news) => new(
        ConnectionKind.Main, ClosingTime, new JsonObject { ["content"] = news, ["startTime"] = closesAt });

    public string ToJson(long now)
    {
        var push = Fields?.DeepClone() ?? new JsonObject();
        push["type"] = Type;
        push["createdTime"] = now;
        push["content"] = Content?.DeepClone();
        return WireJson.Write(push);
    }
}
