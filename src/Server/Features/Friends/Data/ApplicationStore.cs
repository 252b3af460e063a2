namespace Yorunami.Server;

/// <summary>Stores who has applied to whom for friendship. An application that is older than seven days has lapsed.</summary>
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

    // Applications that were made before this time have lapsed.
    private long Lapsed => clock.After(-Keeping);

    /// <summary>
    /// Stores an application. An earlier one that has lapsed is only replaced now, and not deleted by itself,
    /// because the clock may be wrong.
    /// </summary>
    public void Add(int applicant, int respondent) =>
        database.Execute("REPLACE INTO friend_applications VALUES ($1, $2, $3)", applicant, respondent, clock.Now);

    /// <summary>Deletes an application, and returns whether there was one that hadn't lapsed.</summary>
    public bool Remove(int applicant, int respondent) => database.Execute(
        "DELETE FROM friend_applications WHERE applicant = $1 AND respondent = $2 AND made > $3",
        applicant, respondent, Lapsed) > 0;

    /// <summary>The ids of the players to whom somebody has applied, the oldest application first.</summary>
    public List<int> SentBy(int applicant) => database.Rows<int>(
        "SELECT respondent FROM friend_applications WHERE applicant = $1 AND made > $2 ORDER BY made, respondent",
        applicant, Lapsed);

    /// <summary>The ids of the players who have applied to somebody, the oldest application first.</summary>
    public List<int> ReceivedBy(int respondent) => database.Rows<int>(
        "SELECT applicant FROM friend_applications WHERE respondent = $1 AND made > $2 ORDER BY made, applicant",
        respondent, Lapsed);
}
