namespace Yorunami.Engine;

public enum ImageMode
{
    /// <summary>Stretched over the rectangle. The corners of a sprite with nine-slice margins keep their shape.</summary>
    Sliced,

    /// <summary>Stretched over the rectangle as a whole, without regard to margins.</summary>
    Simple,

    /// <summary>As large as fits without distortion, centred.</summary>
    Fitted,

    /// <summary>Repeated from the upper left.</summary>
    Tiled,
}
