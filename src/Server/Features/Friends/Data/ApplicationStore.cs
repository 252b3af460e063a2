namespace Yorunami.Server;

/// <summary>Stores who has applied to whom for friendship. An application that is older than seven days has lapsed.</summary>
internal sealed class ApplicationStore(Database database, GameClock clock) : Feature
{
    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(7);

    public override IEnumerable<Migration> Migrations =>
    [
        new("friend-applications-1", """
            CREATE TABLE friend_applications (
                applicant INTEGER NOT NULL, respondent INTEGER NOT NULL, made INTEGER NOT NULL,
                PRIMARY KEY (applicant, respondent)) WITHOUT ROWID;
            CREATE INDEX friend_applications_by_respondent ON friend_applications (respondent);
            """),
    ];

    private long OldestValid => clock.Before(Lifetime);

    /// <summary>
    /// Stores an application, in the place of a lapsed one to the same player. All other lapsed applications stay in the table:
    /// if the clock was ahead, they are valid again once the clock is right.
    /// </summary>
    public void Add(int applicant, int respondent) =>
        database.Execute("REPLACE INTO friend_applications VALUES ($1, $2, $3)", applicant, respondent, clock.Now);

    /// <summary>Deletes an application, and returns whether there was one that hadn't lapsed.</summary>
    public bool Remove(int applicant, int respondent) => database.Execute(
        "DELETE FROM friend_applications WHERE applicant = $1 AND respondent = $2 AND made > $3",
        applicant, respondent, OldestValid) > 0;

    public List<int> SentBy(int applicant) => database.Rows<int>(
        "SELECT respondent FROM friend_applications WHERE applicant = $1 AND made > $2 ORDER BY made, respondent",
        applicant, OldestValid);

    public List<int> ReceivedBy(int respondent) => database.Rows<int>(
        "SELECT applicant FROM friend_applications WHERE respondent = $1 AND made > $2 ORDER BY made, applicant",
        respondent, OldestValid);
}
