namespace Yorunami.Client;

// A record is drawn by its kind, in the colours of its genre.
public static partial class UIIconFactory
{
    public static void GetDiscIconOfPack(MDisc? discData, GameImage image) =>
        image.ResetSprite(DISK_ICON_ATLAS, PressingOf(discData) ?? UISourcePath.DISK_PACK_ICON + TypeNumber(discData));

    public static void GetDiscIcon(GameImage image, MDisc? discData, bool isLock = false, bool isConnectBg = false)
    {
        var kind = isLock ? "0" : isConnectBg ? "connect" : TypeNumber(discData);
        var pressing = isLock || isConnectBg ? null : PressingOf(discData);
        GetIconOfPath(DISK_ICON_ATLAS, pressing ?? UISourcePath.DISK_EMQUIPED_ICON + kind, image);
    }

    public static void GetDiscSleeve(MDisc discData, GameImage image) =>
        image.ResetSprite(DISK_SLEEVE_ATLAS, $"sleeve_{TypeNumber(discData)}_{discData.m_disc_system_id}");

    /// <summary>The drawing on the sleeve. The discs that units bring along have none.</summary>
    public static void GetDiscSong(MDisc discData, GameImage image)
    {
        image.Sprite = null;
        image.ResetSprite(DISK_SLEEVE_ATLAS, $"song_{discData.id}", hasDefault: false);
        image.Enabled = image.Sprite != null;
    }

    /// <summary>The sign of the disc's system, in the image's own place and size. Without one the image is hidden.</summary>
    public static void GetDiscGenreIcon(MDisc discData, GameImage image)
    {
        image.Sprite = null;
        LoadSystemIcon(discData, image);
        image.Owner.SetActive(image.Sprite != null);
    }

    /// <summary>The icon of the disc's system, at the right edge of a disc cell; with isZero in its lower corner.</summary>
    public static void GetDiscTypeIcon(MDisc discData, GameImage image, bool isZero = false)
    {
        if (!LoadSystemIcon(discData, image) || image.Sprite == null) return;
        image.SetNativeSize();
        var half = image.Sprite.Size / 2;
        image.Transform.LocalPosition =
            isZero ? new Vector3(48 - half.X, half.Y - 46, 0) : new Vector3(52 - half.X, image.Transform.LocalPosition.Y, 0);
    }

    private static bool LoadSystemIcon(MDisc disc, GameImage image)
    {
        var system = disc.discSystem;
        if (system is null) Log.Err($"错误错误错误错误错误！！！{disc.id}   :   m_disc_system_id = {disc.m_disc_system_id}");
        else if (string.IsNullOrEmpty(system.image_resource_name)) return false;
        image.ResetSprite(DISK_ICON_ATLAS, system?.image_resource_name ?? UISourcePath.DISK_TYPE_ICON + 1, hasDefault: false);
        return true;
    }

    private static string? PressingOf(MDisc? disc) =>
        disc?.discSystem is { } genre ? $"{UISourcePath.DISK_EMQUIPED_ICON}{TypeNumber(disc)}_{genre.id}" : null;

    private static string TypeNumber(MDisc? disc) => ((int?)disc?.type ?? 1).ToString();
}
