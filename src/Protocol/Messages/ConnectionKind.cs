namespace Yorunami.Protocol;

/// <summary>The connections of a client that is in the game. Only the main one logs in.</summary>
public enum ConnectionKind
{
    Main,
    Chat,
    Pvp,
}
