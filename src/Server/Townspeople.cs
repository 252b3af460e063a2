namespace Yorunami.Server;

/// <summary>How much the townspeople do, which are the players whom the server plays.</summary>
public enum Townspeople
{
    Absent,

    /// <summary>The townspeople have accounts and react to persons, but they neither visit nor talk.</summary>
    Still,

    Lively,
}
