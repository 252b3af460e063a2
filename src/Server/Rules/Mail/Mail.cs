namespace Yorunami.Server;

/// <param name="Id">A number that no other mail in the same box has.</param>
/// <param name="SenderId">The id of the player who has sent a present, or 0 for any other mail.</param>
internal sealed record Mail(
    int Id, MailKind Kind, Letter Letter, Gift Gift, [property: Time(TimeKind.Moment)] long Sent,
    [property: Time(TimeKind.Expiry)] long Lapses, int SenderId = 0);
