namespace Yorunami.Client;

/// <summary>The names of discs' pictures, without the number of the disc's type at the end.</summary>
[Unused("Discs show their sleeves")]
public static class ImagePaths
{
    public const string DISK_PACK_ICON = "disk_thumb_";
    public const string DISK_EMQUIPED_ICON = "Game/Disk/DiskIcon/EmquipedIcon/disk_";
    public const string DISK_TYPE_ICON = "Game/Disk/DiskIcon/TypeIcon/enhancement_";
}
