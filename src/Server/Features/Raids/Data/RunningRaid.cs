namespace Yorunami.Server;

/// <summary>The fight that a player has paid for and not yet reported.</summary>
[Stored("RunningRaid")]
internal sealed class RunningRaid
{
    public int BossId { get; set; }
    public int Paid { get; set; }

    /// <summary>What the boss had when it began: no fight deals more. Earlier games did not note it.</summary>
    public int? BossHp { get; set; }

    [Time(TimeKind.Moment)]
    public long Began { get; set; }
}
