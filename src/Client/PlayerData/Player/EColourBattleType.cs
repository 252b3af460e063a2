namespace Yorunami.Client;

/// <summary>A side of the red-and-white PVP season.</summary>
public enum EColourBattleType
{
    UNKNOWN = -1,
    RED = 0,
    WHITE = 1,
}
