namespace Yorunami.Protocol;

/// <summary>The "list" of players that the PVP lobby asks for.</summary>
public static class LobbyTable
{
    public const int Friends = 1, GuildMates = 2, Others = 3;
}
