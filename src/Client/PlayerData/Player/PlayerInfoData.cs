namespace Yorunami.Client;

/// <summary>A player and their PVP rank.</summary>
[Unused("Whoever shows a rank has the whole record")]
public sealed class PlayerInfoData
{
    public int playerId { get; set; }
    public int pvpRank { get; set; }
}
