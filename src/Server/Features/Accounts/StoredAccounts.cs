namespace Yorunami.Server;

/// <summary>The account that a client has stored, which it names until it is logged in.</summary>
internal sealed class StoredAccounts(PlayerStore players)
{
    // Every store counts its players from the same id, so a stranger's code means another store, not an account that has moved.
    public (Player Player, string Code) Open(Call call)
    {
        var code = call.Text("verificationCode");
        var player = int.TryParse(call.Text("playerId"), out var id) ? players.Find(id) : null;
        Refusal.Unless(player?.Account.HasMovedFrom(code) != true, ApiInfoCode.CODE_099);
        Refusal.Unless(player?.Account.Admits(code) == true, ApiInfoCode.UnknownAccount);
        return (player!, code);
    }
}
