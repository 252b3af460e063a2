namespace Yorunami.Engine;

/// <summary>What a part of a picture does by itself.</summary>
public enum PictureMotion
{
    None,

    /// <summary>A face that is shown for a moment, every few seconds.</summary>
    Blink,

    /// <summary>A face that takes turns with the plain one while its owner talks.</summary>
    Talk,

    /// <summary>Grows slowly fainter and stronger, as sunbeams do.</summary>
    Shimmer,

    /// <summary>Rises and thins out, as steam does.</summary>
    Rise,

    /// <summary>Glows and dims, as a warning lamp does.</summary>
    Pulse,

    /// <summary>Crosses the sky now and then.</summary>
    Fall,

    /// <summary>Comes down without end, as rain does.</summary>
    Pour,
}
