namespace Yorunami.Game;

/// <summary>Thrown when the game's data folder can't be used, so that the game could keep nothing.</summary>
internal sealed class DataFolderException(Exception cause) : IOException(cause.Message, cause.HResult);
