namespace Yorunami.Server;

/// <summary>Lets townspeople write to a person some time after a match, or after a match has come to nothing.</summary>
internal sealed class MatchRemarks(Town town, Transactions transactions, GameClock clock)
{
    private const string AfterMatch = "match";

    /// <summary>
    /// Lets a townsperson write to a person about a habit of their own, such as leaving early. If they don't have that habit,
    /// nothing happens.
    /// </summary>
    public void OfHabit(Habit habit, int speakerId, int personId)
    {
        if (town.Find(speakerId)?.Habit == habit) Book(speakerId, personId, topic: $"{habit}".ToLowerInvariant());
    }

    public void Thank(int partnerId, int personId)
    {
        if (town.IsLively) Book(partnerId, personId, AfterMatch);
    }

    // Not every caller is in a transaction. So this has one of its own, which comes after the caller's.
    private void Book(int speakerId, int personId, string topic) => transactions.Afterwards(() =>
        transactions.Try(clock.Now, "A remark", () => town.React<MatchRemark>(speakerId, personId, topic)));
}
