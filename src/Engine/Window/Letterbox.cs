namespace Yorunami.Engine;

/// <summary>
/// The place of the screen in a window: in its middle, and as large as it fits without changing its proportion.
/// </summary>
internal readonly record struct Letterbox(Vector2 WindowSize, Vector2 ScreenSize)
{
    // Never 0, even if the window has no size, since ToScreen divides by it.
    private const float SmallestScale = 0.01f;

    public float Scale => Math.Max(SmallestScale, Math.Min(WindowSize.X / ScreenSize.X, WindowSize.Y / ScreenSize.Y));

    /// <summary>The part of the window that shows the screen, in whole pixels from the window's lower left.</summary>
    public Rect Viewport
    {
        get
        {
            var size = Vector2.Round(ScreenSize * Scale);
            var corner = Vector2.Truncate((WindowSize - size) / 2);
            return Rect.Between(corner, corner + size);
        }
    }

    /// <summary>Converts a pixel, counted from the window's upper left, to the point of the screen in its middle.</summary>
    public Vector2 ToScreen(Vector2 pixel) => (new Vector2(pixel.X + 0.5f, WindowSize.Y - pixel.Y - 0.5f) - Viewport.Min) / Scale;

    /// <summary>The place of a screen point in the window, in pixels from its upper left.</summary>
    public Vector2 ToPixel(Vector2 point) => (point * Scale + Viewport.Min) * new Vector2(1, -1) + new Vector2(0, WindowSize.Y);
}
