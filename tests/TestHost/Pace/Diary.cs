namespace Yorunami.TestHost;

/// <summary>
/// What a simulated player has done so far. Currencies are totals of what was earned, no matter what was spent.
/// </summary>
public sealed class Diary(int seed, DayOfWeek firstDay)
{
    /// <summary>The number of the player's current day, from 1.</summary>
    public int Day { get; internal set; }

    public TimeSpan Played { get; internal set; }
    public int Crystals { get; internal set; }
    public int Gold { get; internal set; }
    public int Points { get; internal set; }
    public int Battles { get; internal set; }
    public int Defeats { get; internal set; }

    /// <summary>How many draws the player has paid for with crystals or postcards.</summary>
    public int Draws { get; internal set; }

    public TimeSpan? FirstEvolution { get; internal set; }
    public int? DayOfFirstAwakening { get; internal set; }
    public int? DayOfFirstSixStars { get; internal set; }
    public List<int> DaysWithoutAQuest { get; } = [];

    /// <summary>How things stood when each chapter had been cleared and its rewards taken.</summary>
    public List<Milestone> Chapters { get; } = [];

    /// <summary>A line of text about each battle.</summary>
    public List<string> Lines { get; } = [];

    public override string ToString() => $"seed {seed}, from a {firstDay}";

    public sealed record Milestone(int Day, double Minutes, int Rank, int TeamLevel, int Crystals, int Gold);
}
