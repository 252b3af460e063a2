namespace Yorunami.Server;

/// <summary>Who has withdrawn from a guild neither joins nor founds one for a while.</summary>
[Stored("GuildWait")]
internal sealed class GuildWait
{
    [Time(TimeKind.Moment)]
    public long Until { get; set; }
}
