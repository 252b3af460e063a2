namespace Yorunami.Client;

// The icons of discs, which look like records. The type of a disc decides the record's form. Its genre, which the tables call the
// system, decides the colours.
public static partial class UIIconFactory
{
    private const string SignOfFirstGenre = UISourcePath.DISK_TYPE_ICON + "1";

    /// <summary>Shows the record of a disc in a list, a shop or a reward.</summary>
    public static void GetDiscIconOfPack(MDisc? discData, GameImage image) =>
        image.ResetSprite(DISK_ICON_ATLAS, RecordInGenreColours(discData) ?? UISourcePath.DISK_PACK_ICON + TypeNumber(discData));

    /// <summary>Shows a slot of a unit's board: the record of its disc, or a picture for a slot without a disc.</summary>
    /// <param name="isConnectBg">Whether the slot is empty, and joined with others.</param>
    public static void GetDiscIcon(GameImage image, MDisc? discData, bool isLock = false, bool isConnectBg = false) =>
        GetIconOfPath(DISK_ICON_ATLAS, SpriteOfSlot(discData, isLock, isConnectBg), image);

    public static void GetDiscSleeve(MDisc discData, GameImage image) =>
        image.ResetSprite(DISK_SLEEVE_ATLAS, $"sleeve_{TypeNumber(discData)}_{discData.m_disc_system_id}");

    /// <summary>Shows the drawing on the disc's sleeve. The discs that units come with have no drawing.</summary>
    public static void GetDiscSong(MDisc discData, GameImage image)
    {
        // If the new sprite doesn't exist, ResetSprite would keep the old one.
        image.Sprite = null;
        image.ResetSprite(DISK_SLEEVE_ATLAS, $"song_{discData.id}", hasDefault: false);
        image.Enabled = image.Sprite != null;
    }

    /// <summary>Shows the sign of the disc's genre. If there is none, the image is hidden.</summary>
    public static void GetDiscGenreIcon(MDisc discData, GameImage image)
    {
        image.Sprite = null;
        TryLoadGenreSign(discData, image);
        image.Owner.SetActive(image.Sprite != null);
    }

    /// <summary>Shows the sign of the disc's genre in its own size, at the right edge of a disc's cell.</summary>
    /// <param name="isZero">Whether the sign is in the lower right corner instead.</param>
    public static void GetDiscTypeIcon(MDisc discData, GameImage image, bool isZero = false)
    {
        if (!TryLoadGenreSign(discData, image)) return;

        const float rightEdge = 52, cornerX = 48, cornerY = -46;
        image.SetNativeSize();
        var half = image.Sprite!.Size / 2;
        image.Transform.LocalPosition = isZero
            ? new Vector3(cornerX - half.X, cornerY + half.Y, 0)
            : new Vector3(rightEdge - half.X, image.Transform.LocalPosition.Y, 0);
    }

    private static bool TryLoadGenreSign(MDisc disc, GameImage image)
    {
        var genre = disc.discSystem;
        if (genre is null) Log.Err($"错误错误错误错误错误！！！{disc.id}   :   m_disc_system_id = {disc.m_disc_system_id}");

        var sign = genre is null ? SignOfFirstGenre : genre.image_resource_name;
        if (string.IsNullOrEmpty(sign)) return false;
        image.ResetSprite(DISK_ICON_ATLAS, sign, hasDefault: false);
        return image.Sprite != null;
    }

    private static string SpriteOfSlot(MDisc? disc, bool isLocked, bool isJoinedAndEmpty)
    {
        if (isLocked) return UISourcePath.DISK_EMQUIPED_ICON + "0";
        if (isJoinedAndEmpty) return UISourcePath.DISK_EMQUIPED_ICON + "connect";
        return RecordInGenreColours(disc) ?? UISourcePath.DISK_EMQUIPED_ICON + TypeNumber(disc);
    }

    private static string? RecordInGenreColours(MDisc? disc) =>
        disc?.discSystem is { } genre ? $"{UISourcePath.DISK_EMQUIPED_ICON}{TypeNumber(disc)}_{genre.id}" : null;

    // Without a disc this is type 1, whose record also stands for an empty slot.
    private static string TypeNumber(MDisc? disc) => ((int?)disc?.type ?? 1).ToString();
}
