namespace Yorunami.Pack;

/// <summary>How far a unit has evolved. Each step gives it another look and another name.</summary>
public enum Evolution
{
    First,
    Evolved,
    Awakened,
}
