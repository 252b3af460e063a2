namespace Yorunami.Client;

/// <summary>The kinds of pictures that each unit has.</summary>
public enum UnitCrop
{
    /// <summary>The face, 112 × 112 pixels.</summary>
    Face,

    /// <summary>A small card, 156 × 198 pixels.</summary>
    Card,

    /// <summary>A large portrait, 360 × 480 pixels.</summary>
    Portrait,
}
