/*
 * Tells NovelHost.FileOf which kind of file NovelLibrary wants at a path.
 */
namespace Yorunami.Engine;

public enum NovelFileType
{
    Text,
    Bytes,
    Texture,
    Sound,
    Table,
    Object,
}
