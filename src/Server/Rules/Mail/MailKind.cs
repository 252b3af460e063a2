namespace Yorunami.Server;

/// <summary>The list in which a mail is shown. Requests name the first two by their numbers, as "msgType".</summary>
internal enum MailKind
{
    System = 0,
    Player = 1,

    /// <summary>A present that came with another player's like.</summary>
    Present = 2,
}
