namespace Yorunami.Server;

/// <summary>The raid fight that a player has paid for, and whose result they haven't reported yet.</summary>
[Stored("RunningRaid")]
internal sealed class RunningRaid
{
    public int BossId { get; set; }

    /// <summary>The penlights that the fight has cost.</summary>
    public int Paid { get; set; }

    /// <summary>
    /// The HP that the boss had when the fight began, which is the most damage that the fight can deal. It is null in
    /// the saves of earlier games.
    /// </summary>
    public int? BossHp { get; set; }

    [Time(TimeKind.Moment)]
    public long Began { get; set; }
}
