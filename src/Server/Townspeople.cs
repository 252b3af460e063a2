namespace Yorunami.Server;

/// <summary>How much of the city the server plays.</summary>
public enum Townspeople
{
    Absent,

    /// <summary>They have accounts and react to persons, but neither visit nor talk.</summary>
    Still,
    Lively,
}
