namespace Yorunami.Server;

/// <summary>The list in which a mail lies; the first two are a request's "msgType".</summary>
internal enum MailKind
{
    System = 0,
    Player = 1,

    /// <summary>What another player's like has left.</summary>
    Present = 2,
}
