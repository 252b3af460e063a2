namespace Yorunami.Protocol;

/// <summary>The values of "list", with which the PVP lobby says which players it asks for.</summary>
public static class LobbyList
{
    public const int Friends = 1, GuildMates = 2, Others = 3;
}
