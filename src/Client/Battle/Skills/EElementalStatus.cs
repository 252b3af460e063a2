namespace Yorunami.Client;

/// <summary>How well an element does against another one. The lowest value is the best.</summary>
public enum EElementalStatus
{
    GOOD = 1,
    ORDINARY = 2,
    ADVERSE = 3,
    UNKNOWN = 99999,
}
