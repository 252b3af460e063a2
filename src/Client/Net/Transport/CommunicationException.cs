namespace Yorunami.Client;

/// <summary>Thrown when a request can't be sent, for example because its connection is closed.</summary>
public sealed class CommunicationException(string message, Exception? cause = null) : Exception(message, cause)
{
    public const string Unavailable = "the socket connection is unavailable";
}
