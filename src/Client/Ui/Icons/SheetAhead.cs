namespace Yorunami.Client;

/// <summary>Without a size, and so never seen: it has a sheet of icons on the display before a tap needs it at once.</summary>
public sealed class SheetAhead : GameImage
{
    protected override void OnFrame()
    {
        if (Sprite is { } icon && icon.Texture.Fetch()) Enabled = false;
    }
}
