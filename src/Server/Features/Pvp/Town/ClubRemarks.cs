namespace Yorunami.Server;

/// <summary>Books what townspeople write to a person after a match, or when a match has come to nothing.</summary>
internal sealed class ClubRemarks(Town town, Transactions transactions, GameClock clock)
{
    private const string AfterMatch = "match";

    /// <summary>Books a remark in which a townsperson speaks of their habit, if they have that habit.</summary>
    public void OfHabit(Habit habit, int speakerId, int personId)
    {
        if (town.Find(speakerId)?.Habit == habit) Book(speakerId, personId, $"{habit}".ToLowerInvariant());
    }

    /// <summary>Books a townsperson's thanks to the person with whom they have fought.</summary>
    public void Thank(int partnerId, int personId)
    {
        if (town.IsLively) Book(partnerId, personId, AfterMatch);
    }

    private void Book(int speakerId, int personId, string topic) => transactions.Afterwards(() =>
        transactions.Try(clock.Now, "A remark", () => town.React<ClubRemark>(speakerId, personId, topic)));
}
