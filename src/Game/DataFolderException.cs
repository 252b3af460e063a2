/*
 * Turns another exception into an IOException that keeps only its message and HResult.
 */
namespace Yorunami.Game;

internal sealed class DataFolderException(Exception cause) : IOException(cause.Message, cause.HResult);
