namespace Yorunami.Server;

/// <summary>Which of a client's connections a session is. Only the main one logs in.</summary>
internal enum ConnectionKind
{
    Main,
    Chat,
    Pvp,
}
