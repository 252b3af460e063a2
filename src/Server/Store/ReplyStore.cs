namespace Yorunami.Server;

/// <summary>
/// Each player's last replies to requests that changed something, in a ring of slots. Some carry credentials, so each is
/// sealed with its request's random id, of which only a digest is stored.
/// </summary>
internal sealed class ReplyStore(Database database)
{
    private const long SlotsOfAPlayer = 32;

    public JsonObject? Find(int playerId, QVMRequest request)
    {
        var key = KeyOf(request);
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

    private static string KeyOf(QVMRequest request) => $"{request.Path} {request.Id}";
}
