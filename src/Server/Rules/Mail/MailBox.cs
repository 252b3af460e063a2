namespace Yorunami.Server;

[Stored("Mail")]
internal sealed class MailBox
{
    public int LastId { get; set; }

    /// <summary>All mails, the oldest first, also those that have lapsed and are hidden.</summary>
    public List<Mail> Mails { get; init; } = [];

    [Time(TimeKind.Moment)]
    public long LastCleared { get; set; }

    public IEnumerable<Mail> Waiting(MailKind kind, long now) => Mails.Where(mail => mail.Kind == kind && now < mail.Lapses);

    /// <summary>
    /// Deletes the mails that had lapsed already when this was last called. So a clock that was wrong for a day costs no mail.
    /// </summary>
    public void ClearLapsed(long now)
    {
        Mails.RemoveAll(mail => mail.Lapses <= Math.Min(LastCleared, now));
        LastCleared = now;
    }
}
