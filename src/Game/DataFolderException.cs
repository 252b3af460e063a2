namespace Yorunami.Game;

/// <summary>The game has no place to keep anything.</summary>
internal sealed class DataFolderException(Exception cause) : IOException(cause.Message, cause.HResult);
