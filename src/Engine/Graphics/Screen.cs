namespace Yorunami.Engine;

/// <summary>
/// The screen as the client knows it, whatever size the window has. Its origin is at the lower left, and y points up.
/// </summary>
public static class Screen
{
    /// <summary>The size for which everything on the screen is designed.</summary>
    public static readonly Vector2 ReferenceSize = new(Canvas.Width, 640);

    public static Vector2 Size => Host.Current.Options.ScreenSize;
    public static Rect Rect => Rect.Between(Vector2.Zero, Size);
}
