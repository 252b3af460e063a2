namespace Yorunami.Pack;

/// <summary>Which of its three looks and names a unit has.</summary>
public enum Evolution
{
    First,
    Evolved,
    Awakened,
}
