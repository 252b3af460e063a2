namespace Yorunami.Client;

public enum UnitCrop
{
    /// <summary>The face, 112 × 112 pixels.</summary>
    Face,

    /// <summary>A small card, 156 × 198 pixels.</summary>
    Card,

    /// <summary>A large portrait, 360 × 480 pixels.</summary>
    Portrait,
}
