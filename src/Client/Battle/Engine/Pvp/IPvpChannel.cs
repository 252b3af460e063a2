namespace Yorunami.Client;

/// <summary>
/// Sends what a client has to tell the server during a live match. The answers come as the events "pvp_battle_is_ready",
/// "pvp_battle_turn", "pvp_battle_command" and "pvp_battle_escape". Without a component of this type beside or above the battle,
/// the match uses the connection to the server.
/// </summary>
public interface IPvpChannel
{
    void SendReady(PVPUserData player);

    /// <summary>Asks for a turn: the right to run one action.</summary>
    void RequestTurn(PVPUserData player);

    /// <summary>Tells the server that the player got a turn, but has no action for it any more.</summary>
    void DropTurn(PVPUserData player);

    void SendCommand(PVPUserData player, string command);

    void SendFinish(PVPUserData player);

    void Close();
}
