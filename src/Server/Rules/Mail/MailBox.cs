namespace Yorunami.Server;

[Stored("Mail")]
internal sealed class MailBox
{
    public int LastId { get; set; }

    /// <summary>The oldest first. Lapsed ones are hidden, and gone when a second day of their owner's has begun.</summary>
    public List<Mail> Mails { get; init; } = [];

    [Time(TimeKind.Moment)]
    public long LastCleared { get; set; }

    public IEnumerable<Mail> Waiting(MailKind kind, long now) => Mails.Where(mail => mail.Kind == kind && now < mail.Lapses);

    /// <summary>Only what had lapsed the last time already: a clock that was wrong for a day costs no mail.</summary>
    public void ClearLapsed(long now)
    {
        Mails.RemoveAll(mail => mail.Lapses <= Math.Min(LastCleared, now));
        LastCleared = now;
    }
}
