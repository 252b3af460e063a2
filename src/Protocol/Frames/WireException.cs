/*
 * Reports unreadable bytes or oversized texts; the inner cause may be null.
 */
namespace Yorunami.Protocol;

public sealed class WireException(string message, Exception? cause = null) : Exception(message, cause);
