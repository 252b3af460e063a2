namespace Yorunami.Client;

/// <summary>
/// Preloads a sheet of icons, so that the screen that needs it doesn't have to wait. The image itself has no size and is never
/// seen.
/// </summary>
public sealed class SheetAhead : GameImage
{
    protected override void OnFrame()
    {
        var isLoaded = Sprite?.Texture.BringToGraphics() == true;
        if (isLoaded) Enabled = false;
    }
}
