namespace Yorunami.Server;

/// <summary>What a player has done for their camp in one week, and what they have got for it.</summary>
[Stored("CampWeek"), Lasts(Period.ArenaWeek)]
internal sealed class CampWeek
{
    /// <summary>The camp for which the player has fought, or None until they have fought a match to its end.</summary>
    public Camp FoughtFor { get; set; } = Camp.None;

    public MatchCounts Matches { get; set; } = new();

    public int MedalsPaid { get; set; }
}
