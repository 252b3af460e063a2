namespace Yorunami.Engine;

public enum ClipProperty
{
    /// <summary>The anchored position's X.</summary>
    X,
    Y,
    Z,
    ScaleX,
    ScaleY,
    Scale,

    /// <summary>The turn about z in degrees, counter-clockwise.</summary>
    Rotation,
    Width,
    Height,

    /// <summary>The alpha of the object's alpha group or, if it has none, of its graphic.</summary>
    Alpha,
    Color,
    Fill,

    /// <summary>Whether the object is active: 0 is off. It switches at its keys, without values in between.</summary>
    Active,
}
