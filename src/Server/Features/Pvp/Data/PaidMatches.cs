namespace Yorunami.Server;

/// <summary>How many matches of one day have brought a player medals.</summary>
[Stored("PaidMatches"), Lasts(Period.GameDay)]
internal sealed class PaidMatches
{
    public int Count { get; set; }
}
