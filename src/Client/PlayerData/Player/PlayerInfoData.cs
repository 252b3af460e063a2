/*
 * Pairs a player's id with their PVP rank, both 0 until set.
 */
namespace Yorunami.Client;

[Unused("Screens that show a PVP rank have the player's whole record")]
public sealed class PlayerInfoData
{
    public int playerId { get; set; }
    public int pvpRank { get; set; }
}
