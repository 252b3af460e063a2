namespace Yorunami.Engine;

public enum PictureMotion
{
    None,

    /// <summary>A face with closed eyes, which is shown for a moment every few seconds.</summary>
    Blink,

    /// <summary>A face with an open mouth, which alternates with the plain one while the character talks.</summary>
    Talk,

    /// <summary>Slowly becomes fainter and stronger, like sunbeams.</summary>
    Shimmer,

    /// <summary>Rises and disappears, like steam.</summary>
    Rise,

    /// <summary>Glows and dims, like a warning lamp.</summary>
    Pulse,

    /// <summary>Crosses the sky now and then, like a shooting star.</summary>
    Fall,

    /// <summary>Comes down all the time, like rain.</summary>
    Pour,
}
