namespace Yorunami.Server;

/// <summary>
/// The last replies to requests that changed something. Some carry credentials, so each is sealed with its request's
/// random id, of which only a digest is stored.
/// </summary>
internal sealed class ReplyStore(Database database)
{
    private const int KeptForEachPlayer = 32;

    public string? Find(int asker, QVMRequest request)
    {
        var key = KeyOf(asker, request);
        return database.Scalar("SELECT sealed_model FROM replies WHERE request = $1", Secrecy.Digest(key)) is string stored
            ? Secrecy.Unseal(stored, key)
            : null;
    }

    public void Keep(int asker, QVMRequest request, string model, int playerId)
    {
        var key = KeyOf(asker, request);
        database.Execute(
            "INSERT INTO replies (request, player_id, sealed_model) VALUES ($1, $2, $3)",
            Secrecy.Digest(key), playerId, Secrecy.Seal(model, key));
        database.Execute(
            """
            DELETE FROM replies WHERE player_id = $1 AND number <=
                (SELECT number FROM replies WHERE player_id = $1 ORDER BY number DESC LIMIT 1 OFFSET $2)
            """,
            playerId, KeptForEachPlayer);
    }

    private static string KeyOf(int asker, QVMRequest request) => $"{asker} {request.Path} {request.Id}";
}
