namespace Yorunami.Server;

/// <summary>The deeds that are booked for later, as rows of the store: a booking is undone if its transaction fails.</summary>
internal sealed class Agenda(Database database)
{
    // Nothing is due before this time. FirstDue remembers it, so that an idle tick needs no query.
    private long quietUntil;

    public static Migration Table { get; } = new("agenda-1", """
        CREATE TABLE agenda (
            id INTEGER PRIMARY KEY, deed TEXT NOT NULL, due INTEGER NOT NULL, who INTEGER NOT NULL, subject INTEGER NOT NULL,
            note TEXT NOT NULL);
        CREATE INDEX agenda_by_due ON agenda (due);
        CREATE INDEX agenda_by_deed ON agenda (deed, who, subject);
        """);

    public void Book<TDeed>(long due, int who = 0, long subject = 0, string note = "") where TDeed : Deed =>
        Book(StoredAttribute.KeyOf<TDeed>(), new Appointment(due, who, subject, note));

    /// <summary>
    /// Books a deed, unless the same deed is booked already, even if for another time. Recurring deeds are booked like this at
    /// each start of the server.
    /// </summary>
    public void BookOnce<TDeed>(long due, int who = 0, long subject = 0, string note = "") where TDeed : Deed
    {
        if (DueOf<TDeed>(who, subject) is null) Book<TDeed>(due, who, subject, note);
    }

    public long? DueOf<TDeed>(int who = 0, long subject = 0) where TDeed : Deed => database.First<long?>(
        "SELECT min(due) FROM agenda WHERE deed = $1 AND who = $2 AND subject = $3",
        StoredAttribute.KeyOf<TDeed>(), who, subject);

    public void Cancel<TDeed>(int who = 0, long subject = 0) where TDeed : Deed => database.Execute(
        "DELETE FROM agenda WHERE deed = $1 AND who = $2 AND subject = $3", StoredAttribute.KeyOf<TDeed>(), who, subject);

    public void Book(string deed, Appointment appointment)
    {
        var (due, who, subject, note) = appointment;
        database.Execute("INSERT INTO agenda VALUES (NULL, $1, $2, $3, $4, $5)", deed, due, who, subject, note);
        quietUntil = Math.Min(quietUntil, due);
    }

    /// <summary>
    /// The first booked deed that is due by now, or null. If several deeds are due at the same time, the one that was booked
    /// first comes first.
    /// </summary>
    public Entry? FirstDue(long now)
    {
        if (now < quietUntil) return null;
        var first = database.First<Entry>("SELECT * FROM agenda ORDER BY due, id LIMIT 1");
        quietUntil = first?.Due ?? long.MaxValue;
        return now < quietUntil ? null : first;
    }

    /// <summary>To be called when bookings have been moved, or when a rollback has brought back removed ones.</summary>
    public void LookAnew() => quietUntil = 0;

    public List<Entry> All() => database.Rows<Entry>("SELECT * FROM agenda");

    public void Remove(Entry entry) => database.Execute("DELETE FROM agenda WHERE id = $1", entry.Id);

    public sealed record Entry(long Id, string Deed, long Due, int Who, long Subject, string Note)
    {
        public Appointment Appointment => new(Due, Who, Subject, Note);
    }
}
