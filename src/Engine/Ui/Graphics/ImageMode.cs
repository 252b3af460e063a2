namespace Yorunami.Engine;

/// <summary>How a sprite covers an image's rectangle.</summary>
public enum ImageMode
{
    /// <summary>Stretched; a sprite with nine-slice margins keeps its corners.</summary>
    Sliced,

    /// <summary>Stretched as a whole, margins or not.</summary>
    Simple,

    /// <summary>As large as fits without distortion, centred.</summary>
    Fitted,

    /// <summary>Repeated from the upper left.</summary>
    Tiled,
}
