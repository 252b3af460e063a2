namespace Yorunami.Engine;

/// <summary>The picture as the client sees it, whatever the window's size: origin bottom left, y up.</summary>
public static class Screen
{
    /// <summary>The size that everything on the screen is designed for.</summary>
    public static readonly Vector2 ReferenceSize = new(Canvas.Width, 640);

    public static Vector2 Size => Host.Current.Options.ScreenSize;
    public static Rect Rect => Rect.Between(Vector2.Zero, Size);
}
