namespace Yorunami.Server;

/// <summary>The wait of a player who has left a guild, before they can join or found one.</summary>
[Stored("GuildWait")]
internal sealed class GuildWait
{
    [Time(TimeKind.Moment)]
    public long Until { get; set; }
}
