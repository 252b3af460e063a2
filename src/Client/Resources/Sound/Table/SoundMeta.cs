/*
 * SoundDto picks the cells of each row by these positions, so when a column of the table is moved
 * or inserted, the numbers here must follow.
 */
namespace Yorunami.Client;

/// <summary>The numbers of the sound table's columns, from 0.</summary>
public static class SoundMeta
{
    public const int ID_INT = 0;
    public const int NAME_STRING = 1;
    public const int SOUNDNAME_STRING = 2;
    public const int PLAYMODESINGLE_INT = 3;
    public const int PLAYMODEMULTI_INT = 4;
    public const int DEFAULTVOLUME_INT = 5;
    public const int MYLAYER_INT = 6;
    public const int TARGETLAYER_INT = 7;
    public const int VOLUMEREDUCTIONRATE_FLOAT = 8;
    public const int LOOP_BOOL = 9;
}
