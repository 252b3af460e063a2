namespace Yorunami.Client;

/// <summary>
/// What a client says to the server during a match. The answers come as the events "pvp_battle_is_ready", "pvp_battle_turn",
/// "pvp_battle_command" and "pvp_battle_escape". A component beside <see cref="BattleMain"/> may take the connection's place.
/// </summary>
public interface IPvpChannel
{
    void SendReady(PVPUserData player);

    /// <summary>Asks for one turn.</summary>
    void RequestTurn(PVPUserData player);

    /// <summary>The turn that was granted has produced no command.</summary>
    void DropTurn(PVPUserData player);

    void SendCommand(PVPUserData player, string command);

    void SendFinish(PVPUserData player);

    void Close();
}
