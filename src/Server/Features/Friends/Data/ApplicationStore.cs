namespace Yorunami.Server;

/// <summary>Who has asked to be whose friend. After seven days it is as if they never had.</summary>
internal sealed class ApplicationStore(Database database, GameClock clock) : Feature
{
    private static readonly TimeSpan Keeping = TimeSpan.FromDays(7);

    public override IEnumerable<Migration> Migrations =>
    [
        new("friend-applications-1", """
            CREATE TABLE friend_applications (
                applicant INTEGER NOT NULL, respondent INTEGER NOT NULL, made INTEGER NOT NULL,
                PRIMARY KEY (applicant, respondent)) WITHOUT ROWID;
            CREATE INDEX friend_applications_by_respondent ON friend_applications (respondent);
            """),
    ];

    private long Lapsed => clock.After(-Keeping);

    /// <summary>One that has lapsed stays until the next: the clock may be wrong.</summary>
    public void Add(int applicant, int respondent) =>
        database.Execute("REPLACE INTO friend_applications VALUES ($1, $2, $3)", applicant, respondent, clock.Now);

    /// <returns>Whether there was one.</returns>
    public bool Remove(int applicant, int respondent) => database.Execute(
        "DELETE FROM friend_applications WHERE applicant = $1 AND respondent = $2 AND made > $3",
        applicant, respondent, Lapsed) > 0;

    /// <summary>The respondents, from the oldest application on.</summary>
    public List<int> SentBy(int applicant) => database.Rows<int>(
        "SELECT respondent FROM friend_applications WHERE applicant = $1 AND made > $2 ORDER BY made, respondent",
        applicant, Lapsed);

    /// <summary>The applicants, from the oldest application on.</summary>
    public List<int> ReceivedBy(int respondent) => database.Rows<int>(
        "SELECT applicant FROM friend_applications WHERE respondent = $1 AND made > $2 ORDER BY made, applicant",
        respondent, Lapsed);
}
