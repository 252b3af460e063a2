namespace Yorunami.Server;

/// <param name="Id">Unique within its owner's box.</param>
/// <param name="SenderId">Of a present; else 0.</param>
internal sealed record Mail(
    int Id, MailKind Kind, Letter Letter, Gift Gift, [property: Time(TimeKind.Moment)] long Sent,
    [property: Time(TimeKind.Right)] long Lapses, int SenderId = 0);
