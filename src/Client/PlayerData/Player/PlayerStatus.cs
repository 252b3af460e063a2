namespace Yorunami.Client;

/// <summary>
/// What a player is doing now, as far as the server knows. The lists of the PVP lobby are sorted by these values, so that
/// players who can be invited come first.
/// </summary>
public enum PlayerStatus
{
    ONLINE_PVP_WAITING = 0,
    ONLINE_PVP_MATCHING = 10,
    ONLINE_PVP_INVITER = 11,
    ONLINE_2V2_BATTLING = 20,
    ONLINE_PVP_BATTLING = 30,

    // No player ever has one of these three. In all fights but live matches, players simply count as online.
    ONLINE_NVNPC_BATTLING = 40,
    ONLINE_ARENA_BATTLING = 50,
    ONLINE_NPC_BATTLING = 60,

    ONLINE = 70,
    OFFLINE = 80,
}
