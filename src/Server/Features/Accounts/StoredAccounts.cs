namespace Yorunami.Server;

/// <summary>Finds the account that a client has stored, and that its requests name until it is logged in.</summary>
internal sealed class StoredAccounts(PlayerStore players)
{
    public (Player Player, string Code) Authenticate(Call call)
    {
        var code = call.Text("verificationCode");
        var player = int.TryParse(call.Text("playerId"), out var id) ? players.Find(id) : null;
        if (player is null) throw new Refusal(ApiInfoCode.UnknownAccount);

        Refusal.Unless(!player.Account.HasMovedFrom(code), ApiInfoCode.CODE_099);

        // A code that this player never had doesn't mean that the account has moved. It comes from another store, which has given
        // its players the same ids.
        Refusal.Unless(player.Account.Admits(code), ApiInfoCode.UnknownAccount);
        return (player, code);
    }
}
