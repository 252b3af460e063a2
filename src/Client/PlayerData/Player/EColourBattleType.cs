namespace Yorunami.Client;

/// <summary>The two camps of the live matches.</summary>
public enum EColourBattleType
{
    UNKNOWN = -1,
    RED = 0,
    WHITE = 1,
}
