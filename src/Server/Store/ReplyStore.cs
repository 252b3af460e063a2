namespace Yorunami.Server;

/// <summary>
/// Keeps the last replies of each player, so that a request which is sent again gets the same answer. Some replies carry
/// credentials, so each is sealed with its request's random id, of which only a digest is stored. The reply to a request that has
/// changed nothing but the server's memory is kept only there.
/// </summary>
internal sealed class ReplyStore(Database database)
{
    // A player's replies take turns in so many rows of the table.
    private const long SlotsOfAPlayer = 32;
    private const int SlotsInMemory = 100;

    private readonly OrderedDictionary<(int PlayerId, string Key), string> inMemory = [];

    /// <summary>The reply that a request has already had, or null if there was none or it is too long ago.</summary>
    public JsonObject? Find(int playerId, QVMRequest request)
    {
        var key = KeyOf(request);
        if (inMemory.TryGetValue((playerId, key), out var remembered)) return JsonNode.Parse(remembered)!.AsObject();
        var stored = database.Scalar(
            "SELECT sealed_model FROM replies WHERE slot >= $1 AND slot < $1 + $2 AND request = $3",
            playerId * SlotsOfAPlayer, SlotsOfAPlayer, Secrecy.Digest(key));
        if (stored is not string sealedModel) return null;

        var model = Secrecy.Unseal(sealedModel, key);
        return model is null ? null : JsonNode.Parse(model)!.AsObject();
    }

    /// <summary>Stores a reply. Once all slots of the player are taken, it replaces the oldest one.</summary>
    public void Keep(int playerId, QVMRequest request, JsonObject model)
    {
        var key = KeyOf(request);

        // A player's replies are numbered from 0 on ("next"), and the number decides the slot ($1 + next % $2).
        database.Execute(
            """
            REPLACE INTO replies SELECT $1 + next % $2, next, $3, $4
            FROM (SELECT coalesce(max(number) + 1, 0) AS next FROM replies WHERE slot >= $1 AND slot < $1 + $2)
            """,
            playerId * SlotsOfAPlayer, SlotsOfAPlayer, Secrecy.Digest(key), Secrecy.Seal(WireJson.Write(model), key));
    }

    /// <summary>
    /// Keeps a reply in memory for a while, at most until the server ends. A client that has lost a reply
    /// asks again within seconds.
    /// </summary>
    public void KeepInMemory(int playerId, QVMRequest request, JsonObject model)
    {
        if (inMemory.Count == SlotsInMemory) inMemory.RemoveAt(0);
        inMemory[(playerId, KeyOf(request))] = WireJson.Write(model);
    }

    private static string KeyOf(QVMRequest request) => $"{request.Path} {request.Id}";
}
