namespace Yorunami.Server;

/// <summary>
/// Each player's last replies to requests that changed something, in a ring of slots. Some carry credentials, so each is
/// sealed with its request's random id, of which only a digest is stored. Those to requests that have changed only what the
/// server keeps in memory are forgotten with that.
/// </summary>
internal sealed class ReplyStore(Database database)
{
    private const long SlotsOfAPlayer = 32;
    private const int SlotsInMemory = 100;

    private readonly OrderedDictionary<(int PlayerId, string Key), string> inMemory = [];

    public JsonObject? Find(int playerId, QVMRequest request)
    {
        var key = KeyOf(request);
        if (inMemory.TryGetValue((playerId, key), out var remembered)) return JsonNode.Parse(remembered)!.AsObject();
        var stored = database.Scalar(
            "SELECT sealed_model FROM replies WHERE slot >= $1 AND slot < $1 + $2 AND request = $3",
            playerId * SlotsOfAPlayer, SlotsOfAPlayer, Secrecy.Digest(key));
        return stored is string model && Secrecy.Unseal(model, key) is { } text ? JsonNode.Parse(text)!.AsObject() : null;
    }

    public void Keep(int playerId, QVMRequest request, JsonObject model)
    {
        var key = KeyOf(request);
        database.Execute(
            """
            REPLACE INTO replies SELECT $1 + next % $2, next, $3, $4
            FROM (SELECT coalesce(max(number) + 1, 0) AS next FROM replies WHERE slot >= $1 AND slot < $1 + $2)
            """,
            playerId * SlotsOfAPlayer, SlotsOfAPlayer, Secrecy.Digest(key), Secrecy.Seal(WireJson.Write(model), key));
    }

    /// <summary>As <see cref="Keep"/>, until the server ends. A client that has lost a reply asks again within seconds.</summary>
    public void KeepInMemory(int playerId, QVMRequest request, JsonObject model)
    {
        if (inMemory.Count == SlotsInMemory) inMemory.RemoveAt(0);
        inMemory[(playerId, KeyOf(request))] = WireJson.Write(model);
    }

    private static string KeyOf(QVMRequest request) => $"{request.Path} {request.Id}";
}
