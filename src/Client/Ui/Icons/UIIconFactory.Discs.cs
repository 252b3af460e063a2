namespace Yorunami.Client;

public static partial class UIIconFactory
{
    public static void GetDiscIconOfPack(MDisc? discData, GameImage image) =>
        image.ResetSprite(DISK_ICON_ATLAS, UISourcePath.DISK_PACK_ICON + TypeNumber(discData));

    public static void GetDiscIcon(GameImage image, MDisc? discData, bool isLock = false, bool isConnectBg = false)
    {
        var kind = isLock ? "0" : isConnectBg ? "connect" : TypeNumber(discData);
        GetIconOfPath(DISK_ICON_ATLAS, UISourcePath.DISK_EMQUIPED_ICON + kind, image);
    }

    /// <summary>The icon of the disc's system, at the right edge of a disc cell; with isZero in its lower corner.</summary>
    public static void GetDiscTypeIcon(MDisc discData, GameImage image, bool isZero = false)
    {
        var system = discData.discSystem;
        if (system is null) Log.Err($"错误错误错误错误错误！！！{discData.id}   :   m_disc_system_id = {discData.m_disc_system_id}");
        else if (string.IsNullOrEmpty(system.image_resource_name)) return;

        image.ResetSprite(DISK_ICON_ATLAS, system?.image_resource_name ?? UISourcePath.DISK_TYPE_ICON + 1, hasDefault: false);
        if (image.Sprite == null) return;
        image.SetNativeSize();
        var half = image.Sprite.Size / 2;
        image.Transform.LocalPosition =
            isZero ? new Vector3(48 - half.X, half.Y - 46, 0) : new Vector3(52 - half.X, image.Transform.LocalPosition.Y, 0);
    }

    private static string TypeNumber(MDisc? disc) => ((int?)disc?.type ?? 1).ToString();
}
