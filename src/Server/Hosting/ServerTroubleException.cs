namespace Yorunami.Server;

/// <summary>The server cannot start, for a reason that the player can do something about.</summary>
public sealed class ServerTroubleException(ServerTrouble trouble, string message) : IOException(message)
{
    public ServerTrouble Trouble => trouble;
}
