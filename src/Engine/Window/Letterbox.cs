namespace Yorunami.Engine;

/// <summary>The screen, as large as it fits into the middle of a window without changing its shape.</summary>
internal readonly record struct Letterbox(Vector2 WindowSize, Vector2 ScreenSize)
{
    public float Scale => Math.Max(0.01f, Math.Min(WindowSize.X / ScreenSize.X, WindowSize.Y / ScreenSize.Y));

    /// <summary>In whole window pixels from the lower left.</summary>
    public Rect Viewport
    {
        get
        {
            var size = Vector2.Round(ScreenSize * Scale);
            var corner = Vector2.Truncate((WindowSize - size) / 2);
            return Rect.Between(corner, corner + size);
        }
    }

    /// <summary>The screen point in the middle of a window pixel, which is counted from the upper left.</summary>
    public Vector2 ToScreen(Vector2 pixel) => (new Vector2(pixel.X + 0.5f, WindowSize.Y - pixel.Y - 0.5f) - Viewport.Min) / Scale;

    public Vector2 ToPixel(Vector2 point) => (point * Scale + Viewport.Min) * new Vector2(1, -1) + new Vector2(0, WindowSize.Y);
}
