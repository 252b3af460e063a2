namespace Yorunami.Client;

/// <summary>How an element fares against another; the lowest is the most favourable.</summary>
public enum EElementalStatus
{
    GOOD = 1,
    ORDINARY = 2,
    ADVERSE = 3,
    UNKNOWN = 99999,
}
