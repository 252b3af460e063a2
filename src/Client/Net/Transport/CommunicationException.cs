namespace Yorunami.Client;

/// <summary>A request could not be handed to its connection.</summary>
public sealed class CommunicationException(string message, Exception? cause = null) : Exception(message, cause)
{
    public const string Unavailable = "the socket connection is unavailable";
}
