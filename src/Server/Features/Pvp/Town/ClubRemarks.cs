namespace Yorunami.Server;

/// <summary>What townspeople write to a person after a match, or in place of one.</summary>
internal sealed class ClubRemarks(Town town, Transactions transactions, GameClock clock)
{
    private const string AfterMatch = "match";

    /// <summary>Nothing unless the speaker has this habit.</summary>
    public void OfHabit(Habit habit, int speakerId, int personId)
    {
        if (town.Find(speakerId)?.Habit == habit) Book(speakerId, personId, $"{habit}".ToLowerInvariant());
    }

    public void Thank(int partnerId, int personId)
    {
        if (town.IsLively) Book(partnerId, personId, AfterMatch);
    }

    private void Book(int speakerId, int personId, string topic) => transactions.Afterwards(() =>
        transactions.Try(clock.Now, "A remark", () => town.React<ClubRemark>(speakerId, personId, topic)));
}
