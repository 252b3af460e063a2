namespace Yorunami.Client;

/// <summary>A player and their PVP rank.</summary>
public sealed class PlayerInfoData
{
    public int playerId { get; set; }
    public int pvpRank { get; set; }
}
