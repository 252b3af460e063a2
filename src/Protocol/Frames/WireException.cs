namespace Yorunami.Protocol;

/// <summary>Bytes or a message that the wire's format does not allow.</summary>
public sealed class WireException(string message, Exception? cause = null) : Exception(message, cause);
