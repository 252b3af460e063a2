namespace Yorunami.Server;

/// <summary>Who has asked to be whose friend, or to join which guild. After seven days it is as if they never had.</summary>
internal sealed class Applications(Database database, GameClock clock) : Feature
{
    public const int DaysKept = 7;

    public override IEnumerable<Migration> Migrations =>
    [
        new("applications-1", """
            CREATE TABLE applications (
                kind INTEGER NOT NULL, applicant INTEGER NOT NULL, target INTEGER NOT NULL, made INTEGER NOT NULL,
                PRIMARY KEY (kind, applicant, target)) WITHOUT ROWID;
            CREATE INDEX applications_by_target ON applications (kind, target);
            """),
    ];

    private long Lapsed => clock.After(-TimeSpan.FromDays(DaysKept));

    public void Add(ApplicationKind kind, int applicant, int target)
    {
        database.Execute("DELETE FROM applications WHERE made <= $1", Lapsed);
        database.Execute("REPLACE INTO applications VALUES ($1, $2, $3, $4)", kind, applicant, target, clock.Now);
    }

    /// <returns>Whether there was one.</returns>
    public bool Remove(ApplicationKind kind, int applicant, int target) => database.Execute(
        "DELETE FROM applications WHERE kind = $1 AND applicant = $2 AND target = $3 AND made > $4",
        kind, applicant, target, Lapsed) > 0;

    public bool Exists(ApplicationKind kind, int applicant, int target) => SentBy(kind, applicant).Contains(target);

    /// <summary>The targets, from the oldest application on.</summary>
    public List<int> SentBy(ApplicationKind kind, int applicant) => database.Rows<int>(
        "SELECT target FROM applications WHERE kind = $1 AND applicant = $2 AND made > $3 ORDER BY made, target",
        kind, applicant, Lapsed);

    /// <summary>The applicants, from the oldest application on.</summary>
    public List<int> ReceivedBy(ApplicationKind kind, int target) => database.Rows<int>(
        "SELECT applicant FROM applications WHERE kind = $1 AND target = $2 AND made > $3 ORDER BY made, applicant",
        kind, target, Lapsed);
}
