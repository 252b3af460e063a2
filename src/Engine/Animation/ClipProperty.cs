namespace Yorunami.Engine;

/// <summary>What a track of a clip sets on its object.</summary>
public enum ClipProperty
{
    /// <summary>The anchored position.</summary>
    X,
    Y,
    Z,
    ScaleX,
    ScaleY,
    Scale,

    /// <summary>Degrees about z, counter-clockwise.</summary>
    Rotation,
    Width,
    Height,

    /// <summary>That of the object's alpha group, else of its graphic.</summary>
    Alpha,
    Color,
    Fill,

    /// <summary>Switches at its keys: 0 is off.</summary>
    Active,
}
