namespace Yorunami.Server;

[Stored("Mail")]
internal sealed class MailBox
{
    public int LastId { get; set; }

    /// <summary>The oldest first. Lapsed ones stay until their owner's next day begins.</summary>
    public List<Mail> Mails { get; init; } = [];

    /// <summary>The number of the game day whose presents <see cref="PresentsOnDay"/> counts.</summary>
    public long PresentDay { get; set; }

    public int PresentsOnDay { get; set; }

    public IEnumerable<Mail> Waiting(MailKind kind, long now) => Mails.Where(mail => mail.Kind == kind && now < mail.Lapses);
}
