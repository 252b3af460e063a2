namespace Yorunami.Game;

/// <summary>Thrown when the game's data folder can't be used. Without it, the game could save nothing.</summary>
internal sealed class DataFolderException(Exception cause) : IOException(cause.Message, cause.HResult);
