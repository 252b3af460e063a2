namespace Yorunami.Server;

/// <summary>
/// Keeps the last replies of each player, so that a request which is sent again gets the same answer. Some replies contain
/// credentials. So each stored reply is encrypted with the random id of its request, and only a digest of this id is stored. If a
/// request has changed only the server's memory, its reply is kept only in memory, too, and both are lost together.
/// </summary>
internal sealed class ReplyStore(Database database)
{
    // How many rows of the table each player has. When all of them are taken, a new reply replaces the oldest one.
    private const long SlotsOfAPlayer = 32;
    private const int SlotsInMemory = 100;

    private readonly OrderedDictionary<(int PlayerId, string Key), string> inMemory = [];

    /// <summary>The reply that a request has already had. Null if it had none, or if newer replies have replaced it.</summary>
    public JsonObject? Find(int playerId, QVMRequest request)
    {
        var key = KeyOf(request);
        if (inMemory.TryGetValue((playerId, key), out var remembered)) return JsonNode.Parse(remembered)!.AsObject();
        var stored = database.Scalar(
            "SELECT sealed_model FROM replies WHERE slot >= $1 AND slot < $1 + $2 AND request = $3",
            playerId * SlotsOfAPlayer, SlotsOfAPlayer, Secrecy.Digest(key));
        if (stored is not string sealedReply) return null;

        var reply = Secrecy.Unseal(sealedReply, key);
        return reply is null ? null : JsonNode.Parse(reply)!.AsObject();
    }

    public void Keep(int playerId, QVMRequest request, JsonObject reply)
    {
        var key = KeyOf(request);

        // "next" is the number of the new reply. Each player's replies are counted from 0. The number decides which of the
        // player's slots the reply gets.
        database.Execute(
            """
            REPLACE INTO replies SELECT $1 + next % $2, next, $3, $4
            FROM (SELECT coalesce(max(number) + 1, 0) AS next FROM replies WHERE slot >= $1 AND slot < $1 + $2)
            """,
            playerId * SlotsOfAPlayer, SlotsOfAPlayer, Secrecy.Digest(key), Secrecy.Seal(WireJson.Write(reply), key));
    }

    public void KeepInMemory(int playerId, QVMRequest request, JsonObject reply)
    {
        if (inMemory.Count == SlotsInMemory) inMemory.RemoveAt(0);
        inMemory[(playerId, KeyOf(request))] = WireJson.Write(reply);
    }

    private static string KeyOf(QVMRequest request) => $"{request.Path} {request.Id}";
}
