/*
 * Chooses an entry's console stream; Info entries are also quiet by default.
 */
namespace Yorunami.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}
