namespace Yorunami.Client;

/// <summary>The pictures that exist of every unit.</summary>
public enum UnitCrop
{
    /// <summary>112 × 112.</summary>
    Face,

    /// <summary>156 × 198.</summary>
    Card,

    /// <summary>360 × 480.</summary>
    Portrait,
}
