namespace Yorunami.Client;

/// <summary>What a guild's lists show of a player.</summary>
public abstract class GuildPerson
{
    public int playerId { get; set; }
    public string name { get; set; } = "";
    public int rank { get; set; }
    public int type { get; set; }
    public int gender { get; set; }
    public string snsIconUrl { get; set; } = "";
    public long lastLogin { get; set; }
    public int redwhiteCoin { get; set; }
    public string motto { get; set; } = "";
    public PlayerStatus status { get; set; }

    public bool IsPlayer => playerId == DataManage.Player.playerId;

    /// <summary>The player is, whatever was last heard of it.</summary>
    public bool IsOnline => IsPlayer || status != PlayerStatus.OFFLINE;
}
