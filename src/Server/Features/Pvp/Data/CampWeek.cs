namespace Yorunami.Server;

/// <summary>What a player has done for a camp in one week, and had for it after the week's end.</summary>
[Stored("CampWeek"), Lasts(Period.ArenaWeek)]
internal sealed class CampWeek
{
    /// <summary>None for one who was in a camp, but didn't fight.</summary>
    public Camp FoughtFor { get; set; } = Camp.None;

    public MatchCounts Matches { get; set; } = new();

    public int MedalsPaid { get; set; }
}
