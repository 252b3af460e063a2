namespace Yorunami.Server;

/// <summary>
/// The list in which a client gets a mail. It shows the first two lists as one. Requests name these two by their numbers, as
/// "msgType".
/// </summary>
internal enum MailKind
{
    System = 0,
    Player = 1,

    /// <summary>A present that came with another player's like.</summary>
    Present = 2,
}
